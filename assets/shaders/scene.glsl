// What every lit shader of a 3D scene shares. Colours are linear light.
// Lamps stand at every multiple of a distance along z, so their light follows from the place and needs no list.
in vec3 place;
in vec3 facing;
in vec3 localPlace;
in vec3 localFacing;
in vec2 uv;
in vec4 color;
out vec4 result;

#include "sky.glsl"

uniform vec3 eye;
uniform vec3 lampLeft;
uniform vec3 lampRight;
uniform vec4 lampPlace; // distance between lamps, height, way from the middle, power
uniform float fogDensity;

float power(float base, float exponent)
{
    return base / (exponent - exponent * base + base);
}

float softBox(vec2 point, vec2 center, vec2 size, float softness)
{
    vec2 inside = smoothstep(size + softness, size - softness, abs(point - center));
    return inside.x * inside.y;
}

// The studio has one long soft box above, one strip of light at each side above and one low at each side.
vec3 studio(vec3 ray, float roughness)
{
    vec3 light = studioWalls(ray);
    float softness = 0.04 + roughness * 0.5;
    if (ray.y > 0.02)
    {
        vec2 ceiling = ray.xz / ray.y;
        light += vec3(1.0, 0.98, 0.95) * 3.4 * softBox(ceiling, vec2(0.0), vec2(0.32, 2.2), softness);
        light += vec3(0.6, 0.8, 1.0) * 2.0 * softBox(ceiling, vec2(1.9, 0.0), vec2(0.12, 3.0), softness * 1.5);
        light += vec3(1.0, 0.62, 0.42) * 1.8 * softBox(ceiling, vec2(-1.9, 0.0), vec2(0.12, 3.0), softness * 1.5);
    }
    vec2 wall = ray.zy / max(abs(ray.x), 0.05);
    vec3 strip = ray.x > 0.0 ? vec3(0.5, 0.72, 1.0) : vec3(1.0, 0.64, 0.45);
    return light + strip * 1.5 * softBox(wall, vec2(0.0, 0.30), vec2(1.8, 0.05), softness * 0.6);
}

// What a reflected ray meets: the sky, and where it cuts the height of the lamps, their two rows.
vec3 surroundings(vec3 from, vec3 ray, float roughness)
{
    if (isStudio > 0.5)
    {
        return studio(ray, roughness);
    }
    vec3 light = sky(ray);
    if (ray.y > 0.03)
    {
        float way = (lampPlace.y - from.y) / ray.y;
        vec2 hit = from.xz + ray.xz * way;
        float along = abs(fract(hit.y / lampPlace.x + 0.5) - 0.5) * lampPlace.x;
        float aside = abs(abs(hit.x) - lampPlace.z);
        float width = 1.0 + roughness * 5.0;
        float lamp = smoothstep(3.4 * width, 0.6, along) * smoothstep(0.9 * width, 0.15, aside) / (width * (1.0 + way * 0.03));
        light += (hit.x < 0.0 ? lampLeft : lampRight) * lamp * 7.0 * lampPlace.w;
        light += vec3(0.12, 0.13, 0.16) * smoothstep(1.7 * width, 0.2, abs(hit.x)) / width;
    }
    return light;
}

// Light that the nearest lamp of each row throws on a point, and its gleam.
vec3 lampLight(vec3 at, vec3 normal, vec3 view, float gloss, out vec3 gleam)
{
    if (isStudio > 0.5)
    {
        vec3 key = normalize(vec3(0.5, 0.9, -0.5)), rim = normalize(vec3(-0.7, 0.5, 0.3));
        gleam = vec3(power(max(dot(normal, normalize(key + view)), 0.0), gloss))
            + vec3(1.0, 0.6, 0.4) * power(max(dot(normal, normalize(rim + view)), 0.0), gloss);
        return vec3(0.9, 0.95, 1.0) * max(dot(normal, key), 0.0) * 0.42 + vec3(1.0, 0.7, 0.5) * max(dot(normal, rim), 0.0) * 0.22 + 0.05;
    }
    vec3 light = vec3(0.0);
    gleam = vec3(0.0);
    float lampZ = floor(at.z / lampPlace.x + 0.5) * lampPlace.x;
    for (int side = -1; side <= 1; side += 2)
    {
        vec3 way = vec3(float(side) * lampPlace.z, lampPlace.y, lampZ) - at;
        float squared = dot(way, way);
        way *= inversesqrt(squared);
        float steep = max(way.y, 0.0);
        vec3 lamp = (side < 0 ? lampLeft : lampRight) * (lampPlace.w * steep * steep * steep * 62.0 / (squared + 6.0));
        light += lamp * max(dot(normal, way) * 0.85 + 0.15, 0.0);
        gleam += lamp * power(max(dot(normal, normalize(way + view)), 0.0), gloss);
    }
    return light + lampLeft * 0.02 + lampRight * 0.02;
}

vec3 throughAir(vec3 light)
{
    vec3 way = place - eye;
    float distance = length(way);
    float haze = 1.0 - exp2(-max(distance - 12.0, 0.0) * fogDensity * 1.44);
    vec3 air = mix(glowColor * (0.12 + 0.16 * smoothstep(-0.5, 1.0, way.z / distance)), skyColor, smoothstep(0.0, 0.35, abs(way.y / distance)));
    return mix(light, air, haze * (1.0 - isStudio));
}
