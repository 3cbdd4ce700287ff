#version 330
#include "scene.glsl"

// Tubes and lamps: nothing but their own light, of the strength uv.x.
uniform vec4 tint;

void main()
{
    result = vec4(storeLight(throughAir(color.rgb * tint.rgb * uv.x, place)), 1.0);
}
