#version 330
#include "scene.glsl"

uniform sampler2D picture;
uniform vec4 tint;

void main()
{
    vec3 normal = normalize(facing), view = normalize(eye - place), gleam;
    vec3 windows = texture(picture, uv).rgb;
    vec3 light = lampLight(place, normal, view, 8.0, gleam);
    // The light from inside takes the hue of the wall, which for shops is that of their sign.
    vec3 hue = color.rgb / max(color.r, max(color.g, color.b));
    vec3 shown = color.rgb * tint.rgb * (light * 0.5 + skyColor * 8.0 + glowColor * 0.14) + windows * windows * hue * 2.4;
    result = vec4(storeLight(throughAir(shown, place)), 1.0);
}
