#version 330
// Joins the light that spills a little way with the light that spills far.
#include "light_store.glsl"

in vec2 uv;
out vec4 result;

uniform sampler2D picture;
uniform sampler2D far;

void main()
{
    result = vec4(storeLight(texture(picture, uv).rgb * 0.55 + texture(far, uv).rgb * 0.75), 1.0);
}
