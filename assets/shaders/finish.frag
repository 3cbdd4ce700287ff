#version 330
// Turns the light of a scene into the colours of a screen: smooth edges, spilled light, tone curve, darker corners.
#include "light_store.glsl"

in vec2 uv;
out vec4 result;

uniform sampler2D picture;
uniform sampler2D spilled;
uniform sampler2D rushing;
uniform vec2 texel;
uniform float speed;

vec3 toneCurve(vec3 light)
{
    return clamp((light * (2.64 * light + 0.03)) / (light * (2.55 * light + 0.59) + 0.14), 0.0, 1.0);
}

void main()
{
    vec4 middle = texture(picture, uv);
    vec3 around = 0.25 * (texture(picture, uv + texel * vec2(-0.6, -0.4)).rgb + texture(picture, uv + texel * vec2(0.4, -0.6)).rgb
        + texture(picture, uv + texel * vec2(0.6, 0.4)).rgb + texture(picture, uv + texel * vec2(-0.4, 0.6)).rgb);
    float difference = dot(abs(around - middle.rgb), vec3(0.3, 0.59, 0.11));
    vec3 shown = mix(middle.rgb, around, clamp(difference * 14.0 - 0.25, 0.0, 0.85));

#ifdef SPEED
    // Drawn out towards the sides, but for the cars, which alpha 0 marks.
    vec2 fromFinish = vec2(0.5, 0.58) - uv;
    float strength = clamp((dot(fromFinish, fromFinish) * 1.9 - 0.08) * 3.0, 0.0, 1.0) * speed * middle.a;
    shown = mix(shown, texture(rushing, uv).rgb, strength);
#endif

    vec3 light = toneCurve(storedLight(shown));
    vec3 spill = storedLight(texture(spilled, uv).rgb);
    light = 1.0 - (1.0 - light) / (1.0 + spill * (0.9 + 0.4 * spill));
    vec2 fromMiddle = (uv - 0.5) * vec2(1.1, 1.0);
    light *= 1.0 - dot(fromMiddle, fromMiddle) * 0.75;
    light = sqrt(light) * (0.92 + 0.08 * light);
    result = vec4(mix(light, light * light * (3.0 - 2.0 * light), 0.35), 1.0);
}
