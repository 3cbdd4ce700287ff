#version 330
#include "scene.glsl"

uniform sampler2D picture;
uniform vec4 tint;

void main()
{
    vec3 normal = normalize(facing), view = normalize(eye - place), gleam;
    vec3 windows = texture(picture, uv).rgb;
    vec3 light = lampLight(place, normal, view, 8.0, gleam);
    vec3 shown = color.rgb * tint.rgb * (light * 0.35 + skyColor + glowColor * 0.05) + windows * windows * 2.2 * color.a;
    result = vec4(storeLight(throughAir(shown, place)), 1.0);
}
