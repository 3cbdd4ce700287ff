#version 330
#include "scene.glsl"

// uv.x is the gloss (0 rough, 1 mirror), uv.y light of the thing's own.
uniform vec4 tint;
uniform float grayscale;
uniform float isOfCar;

void main()
{
    vec3 normal = normalize(facing), view = normalize(eye - place), gleam;
    vec3 base = color.rgb * tint.rgb;
    float gloss = uv.x;
    vec3 light = lampLight(place, normal, view, mix(10.0, 90.0, gloss), gleam);
    float edge = 1.0 - max(dot(normal, view), 0.0);
    edge *= edge * edge;
    vec3 blurred;
    vec3 mirrored = surroundings(place, reflect(-view, normal), 1.0 - gloss, blurred);
    vec3 shown = base * (light * (1.0 - gloss * 0.7) + skyColor * 8.0 + glowColor * 0.16)
        + gleam * mix(0.02, 1.5, gloss)
        + mirrored * mix(vec3(0.03 + edge * 0.6), base, gloss) * gloss
        + base * uv.y;
    shown = mix(shown, vec3(dot(shown, vec3(0.3, 0.59, 0.11))), grayscale);
    // Alpha 0 keeps cars out of the blur of speed.
    result = vec4(storeLight(throughAir(shown, place)), 1.0 - isOfCar);
}
