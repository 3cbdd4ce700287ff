#version 330
#include "scene.glsl"

uniform sampler2D noise;
uniform sampler2D mirrored;
uniform sampler2D mirroredSoft;
uniform vec2 pictureSize;
uniform float wetness;
uniform float finish;
uniform float hasMirror;
uniform vec4 carA; // x and z of its middle, half its width and length
uniform vec4 carB;
uniform vec2 headLights;

const float LaneMiddle = 2.1;
const float RoadEdge = 4.35;

float stripe(float at, float center, float halfWidth)
{
    float soft = fwidth(at) * 0.8;
    return 1.0 - smoothstep(halfWidth - soft, halfWidth + soft, abs(at - center));
}

vec3 headLight(vec4 car, float strength)
{
    vec2 way = place.xz - car.xy;
    way.y -= car.w;
    float width = 0.75 + max(way.y, 0.0) * 0.17;
    float aside = (abs(way.x) - 0.35) / width;
    return vec3(0.9, 0.95, 1.0) * strength * exp2(-aside * aside * 1.44) * smoothstep(0.0, 2.5, way.y) * exp2(-way.y * 0.12);
}

float shadow(vec4 car)
{
    vec2 way = abs(place.xz - car.xy) - car.zw;
    return smoothstep(-0.25, 0.55, length(max(way, 0.0)) + min(max(way.x, way.y), 0.0));
}

void main()
{
    vec3 view = eye - place;
    float distance = length(view);
    view /= distance;
    vec3 fine = texture(noise, place.xz / 6.0).rgb;
    float broad = texture(noise, place.xz / vec2(23.0, 41.0)).r;
    float shaded = shadow(carA) * shadow(carB);
    vec2 onPicture = gl_FragCoord.xy / pictureSize;
    float steep = 1.0 - max(view.y, 0.0);

    if (isStudio > 0.5)
    {
        float fromMiddle = length(place.xz - carA.xy);
        float gloss = 0.06 + 0.75 * steep * steep * steep;
        vec3 seen = mix(texture(mirrored, onPicture).rgb, texture(mirroredSoft, onPicture).rgb * 1.2, 0.35 + 0.3 * fine.r) * hasMirror;
        vec3 floorLight = vec3(0.050, 0.060, 0.076) * (0.8 + 0.4 * fine.g) * smoothstep(10.0, 0.5, fromMiddle) * shaded;
        vec3 shown = floorLight + seen * gloss * mix(0.35, 1.0, shaded);
        result = vec4(mix(shown, studioWalls(vec3(0.0, 0.0, 1.0)), smoothstep(9.0, 26.0, fromMiddle)), 1.0);
        return;
    }

    float wet = smoothstep(0.78 - wetness * 0.55, 0.96 - wetness * 0.5, broad * 0.75 + fine.r * 0.25);
    float aside = abs(place.x);
    vec3 base = vec3(0.036, 0.039, 0.046) * (0.55 + fine.r * 0.9);
    float rubber = (abs(aside - LaneMiddle) - 0.78) / 0.16;
    base *= 1.0 - exp2(-rubber * rubber * 1.44) * 0.33 * (1.0 + fine.b);
    float paint = max(stripe(place.x, 0.0, 0.05) * step(0.5, fract(place.z / 6.0)), stripe(aside, RoadEdge, 0.055) * 0.75);
    base = mix(base, vec3(0.62, 0.62, 0.58), paint * smoothstep(0.25, 0.6, fine.g + 0.18) * 0.8);
    if (aside < RoadEdge)
    {
        float checker = step(0.5, fract((floor(place.x / 0.6) + floor(place.z / 0.6)) * 0.5));
        base = mix(base, vec3(0.02 + 0.66 * checker), step(abs(place.z - finish), 1.2));
        base = mix(base, vec3(0.68), step(abs(place.z), 0.25));
    }
    base = mix(base, vec3(0.06, 0.062, 0.07) * (0.7 + fine.b * 0.6), 0.9 * step(RoadEdge + 0.35, aside));

    vec3 normal = normalize(vec3((fine.g - 0.5) * 0.16 * (1.0 - wet * 0.85), 1.0, (fine.b - 0.5) * 0.16 * (1.0 - wet * 0.85)));
    vec3 gleam;
    vec3 light = lampLight(place, normal, view, 40.0, gleam) * 1.2 + skyColor * 1.5 + glowColor * 0.05;
    light += 6.0 * (headLight(carA, headLights.x) + headLight(carB, headLights.y));
    vec3 shown = (base * light + gleam * 0.05 * (1.0 + wet)) * mix(0.08, 1.0, shaded);

    // The mirrored scene, wavering and smeared the more the rougher the ground is.
    vec2 waver = (fine.gb - 0.5) * vec2(0.035, 0.05) * mix(1.0, 0.15, wet) * min(1.0, 12.0 / distance);
    vec3 sharp = min(texture(mirrored, onPicture + waver).rgb, vec3(4.0));
    vec3 soft = texture(mirroredSoft, onPicture + waver).rgb * 1.25;
    vec3 seen = mix(sharp, soft, clamp((1.0 - wet * 0.88) * 1.15, 0.12, 1.0));
    seen = mix(surroundings(place, reflect(-view, normal), 0.4) * 0.6, seen, hasMirror);
    float gloss = 0.05 + 0.95 * steep * steep * steep * steep;
    shown += seen * gloss * mix(0.25 + 0.3 * wetness, 1.0, wet) * mix(0.75, 1.0, shaded);
    result = vec4(throughAir(shown), 1.0);
}
