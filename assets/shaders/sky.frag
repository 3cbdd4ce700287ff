#version 330
#include "sky.glsl"
#include "light_store.glsl"

in vec3 ray;
out vec4 result;

void main()
{
    result = vec4(storeLight(sky(normalize(ray))), 1.0);
}
