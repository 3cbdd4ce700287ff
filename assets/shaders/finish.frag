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
uniform float isCutOut;
uniform float gloom; // of a lost race, 0 to 1
uniform vec3 shades; // from the left, the right and below, as parts of the picture

vec3 toneCurve(vec3 light)
{
    return clamp((light * (2.64 * light + 0.03)) / (light * (2.55 * light + 0.59) + 0.14), 0.0, 1.0);
}

float shade(float fromEdge, float reach)
{
    float way = 1.0 - clamp(fromEdge / max(reach, 0.001), 0.0, 1.0);
    return way * (1.5 - 0.55 * way);
}

float brightness(vec3 shown)
{
    return dot(shown, vec3(0.3, 0.59, 0.11));
}

void main()
{
    // Where brightness changes, the picture is averaged along the edge.
    vec4 middle = texture(picture, uv);
    float a = brightness(texture(picture, uv + texel * vec2(-0.5, -0.5)).rgb);
    float b = brightness(texture(picture, uv + texel * vec2(0.5, -0.5)).rgb);
    float c = brightness(texture(picture, uv + texel * vec2(-0.5, 0.5)).rgb);
    float d = brightness(texture(picture, uv + texel * vec2(0.5, 0.5)).rgb);
    vec2 along = vec2(c + d - a - b, a + c - b - d);
    float contrast = max(abs(along.x), abs(along.y));
    along *= min(1.0 / (min(abs(along.x), abs(along.y)) + 0.01), 3.0 / max(contrast, 0.001));
    vec4 smoothed = 0.5 * (texture(picture, uv + along * texel * 0.42) + texture(picture, uv - along * texel * 0.42));
    smoothed = mix(middle, smoothed, clamp(contrast * 9.0 - 0.4, 0.0, 0.85));
    vec3 shown = smoothed.rgb;

#ifdef SPEED
    // Drawn out towards the sides, but for the cars, which alpha 0 marks.
    vec2 fromFinish = vec2(0.5, 0.58) - uv;
    float strength = clamp((dot(fromFinish, fromFinish) * 2.6 - 0.06) * 3.0, 0.0, 1.0) * speed * middle.a;
    shown = mix(shown, texture(rushing, uv).rgb, strength);
#endif

    vec3 light = toneCurve(storedLight(shown));
    vec3 spill = storedLight(texture(spilled, uv).rgb);
#ifndef SPEED
    // Words stand at the edges; the cars, which alpha 0 marks, stay in the light, but what is spilled over them goes with that around.
    float lit = (1.0 - shade(uv.x, shades.x)) * (1.0 - shade(1.0 - uv.x, shades.y)) * (1.0 - shade(uv.y, shades.z));
    spill *= mix(lit * lit, 1.0, middle.a);
#endif
    light = 1.0 - (1.0 - light) / (1.0 + spill * (0.9 + 0.4 * spill));
    vec2 fromMiddle = (uv - 0.5) * vec2(1.1, 1.0);
    light *= 1.0 - dot(fromMiddle, fromMiddle) * 0.75;
    light = sqrt(light) * (0.92 + 0.08 * light);
    light = mix(light, light * light * (3.0 - 2.0 * light), 0.35);
#ifndef SPEED
    light *= mix(1.0, lit, middle.a);
    // What glows red keeps its colour.
    float warm = clamp((light.r - max(light.g, light.b)) * 2.5, 0.0, 1.0);
    light = mix(light, vec3(brightness(light)) * vec3(0.92, 1.0, 1.1), 0.75 * gloom * (1.0 - warm)) * (1.0 - 0.35 * gloom * (1.0 - warm));
#endif
    // Without a backdrop only the cars cover what lies behind the picture; their glow is added to it.
    result = vec4(light, 1.0 - isCutOut * smoothed.a);
}
