#version 330
#include "sky.glsl"
#include "light_store.glsl"
#include "air.glsl"

in vec3 place;
in vec3 lamps; // their light on the road, worked out for the corners of the mesh
out vec4 result;

uniform sampler2D noise;
uniform sampler2D mirrored;
uniform sampler2D mirroredSoft;
uniform vec2 pictureSize;
uniform float wetness;
uniform float snow;
uniform float speed; // of the eye, 0 to 1
uniform float finish;
uniform float hasMirror;
uniform vec4 carA; // x and z of its middle, half its width and length
uniform vec4 carB;
uniform vec2 headLights;
uniform vec4 lampPlace;

const float LaneMiddle = 2.1;
const float RoadEdge = 4.35;

float stripe(float at, float center, float halfWidth)
{
    float soft = fwidth(at) * 0.8;
    return clamp((halfWidth + soft - abs(at - center)) / (2.0 * soft), 0.0, 1.0);
}

float headLight(vec4 car, float strength)
{
    vec2 way = place.xz - car.xy;
    way.y -= car.w;
    float width = 0.75 + max(way.y, 0.0) * 0.17;
    float aside = (abs(way.x) - 0.35) / width;
    float ahead = max(way.y, 0.0) * 0.09;
    float end = 1.0 - smoothstep(5.0, 15.0, way.y);
    return end * strength / (1.0 + aside * aside * aside * aside * 2.0) * clamp(way.y * 0.4, 0.0, 1.0) / (1.0 + ahead + ahead * ahead * ahead);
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
    vec2 onPicture = gl_FragCoord.xy / pictureSize;
    float steep = 1.0 - max(view.y, 0.0);
    float shaded = shadow(carA) * shadow(carB);

#ifdef STUDIO
    float fromMiddle = length(place.xz - carA.xy);
    float gloss = 0.06 + 0.75 * steep * steep * steep;
    vec3 seen = mix(storedLight(texture(mirrored, onPicture).rgb), texture(mirroredSoft, onPicture).rgb * 1.2, 0.35 + 0.3 * fine.r) * hasMirror;
    vec3 lit = vec3(0.050, 0.060, 0.076) * (0.8 + 0.4 * fine.g) * (1.0 - smoothstep(0.5, 10.0, fromMiddle)) * shaded * lampPlace.w * 1.25;
    lit += seen * gloss * mix(0.35, 1.0, shaded);
    result = vec4(storeLight(mix(lit, sky(vec3(0.0, 0.0, 1.0)), smoothstep(9.0, 26.0, fromMiddle))), 1.0);
#else
    // Who stands still sees the stones in the asphalt. A road that rushes by has no grains any more, but lines, and the wet ones shine.
    vec3 close = texture(noise, speed > 0.0 ? place.xz / vec2(4.0, 260.0) : place.xz / 0.8).rgb;
    fine = speed > 0.0 ? mix(fine, close, speed * 0.85) : vec3(mix(fine.rg, close.gb, 0.45), fine.b);
    float shine = speed * smoothstep(0.5, 0.9, close.g);
    float broad = texture(noise, place.xz / vec2(23.0, 41.0)).r;
    float wet = smoothstep(0.78 - wetness * 0.55, 0.96 - wetness * 0.5, broad * 0.75 + fine.r * 0.25);
    float aside = abs(place.x);
    vec3 base = vec3(0.036, 0.039, 0.046) * (0.55 + fine.r * 0.9);
    float rubber = (abs(aside - LaneMiddle) - 0.78) / 0.16;
    base *= 1.0 - (0.33 + 0.33 * fine.b) / (1.0 + rubber * rubber * rubber * rubber);
    float paint = max(stripe(place.x, 0.0, 0.05) * mix(step(0.5, fract(place.z / 6.0)), 0.5, speed * 0.7), stripe(aside, RoadEdge, 0.055) * 0.75);
    base = mix(base, vec3(0.62, 0.62, 0.58), paint * clamp((fine.g - 0.07) * 2.9, 0.0, 1.0) * 0.8);
    float onRoad = step(aside, RoadEdge);
    float checker = step(0.5, fract((floor(place.x / 0.6) + floor(place.z / 0.6)) * 0.5));
    base = mix(base, vec3(0.02 + 0.66 * checker), step(abs(place.z - finish), 1.2) * onRoad);
    base = mix(base, vec3(0.68), step(abs(place.z), 0.25) * onRoad);
    base = mix(base, vec3(0.06, 0.062, 0.07) * (0.7 + fine.b * 0.6), 0.9 * step(RoadEdge + 0.35, aside));

    float covered = 0.0;
    if (snow > 0.0)
    {
        // Deep at the edges, thin on the road, and gone where the wheels roll.
        float deep = smoothstep(RoadEdge - 0.5, RoadEdge + 0.4, aside + (broad - 0.5) * 1.4);
        float wheel = (abs(aside - LaneMiddle) - 0.78) / 0.34;
        float tracks = 1.0 / (1.0 + wheel * wheel * wheel * wheel);
        covered = snow * max(deep, (0.3 + 0.5 * fine.r) * (1.0 - tracks));
        base = mix(base, vec3(0.20, 0.22, 0.25) * (0.7 + 0.6 * fine.g), covered);
    }

    vec3 light = lamps * 1.2 + skyColor * 5.0 + glowColor * 0.12;
    light += vec3(5.4, 5.7, 6.0) * (0.2 + 0.65 * fine.g) * (headLight(carA, headLights.x) + headLight(carB, headLights.y));
    vec3 lit = (base * light + shine * (skyColor * 1.5 + glowColor * 0.05)) * mix(0.08, 1.0, shaded);

    // The mirrored scene, wavering and smeared the more the rougher the ground is.
    vec2 waver = (fine.gb - 0.5) * vec2(0.035, 0.05) * mix(1.0, 0.15, wet) * min(1.0, 12.0 / distance);
    vec3 sharp = min(storedLight(texture(mirrored, onPicture + waver).rgb), vec3(4.0));
    vec3 soft = texture(mirroredSoft, onPicture + waver).rgb * 1.25;
    vec3 seen = mix(sharp, soft, clamp((1.0 - wet * 0.88) * 1.15, 0.12, 1.0));
    seen = mix(sky(vec3(-view.x, view.y, -view.z)) + lamps * 0.15, seen, hasMirror);
    float gloss = 0.05 + 0.95 * steep * steep * steep * steep;
    lit += (1.0 - 0.9 * covered) * seen * gloss * mix(0.25 + 0.3 * wetness, 1.0, wet) * mix(0.75, 1.0, shaded);
    result = vec4(storeLight(throughAir(lit, place)), 1.0);
#endif
}
