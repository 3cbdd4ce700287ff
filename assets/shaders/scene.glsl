// What every lit shader of a 3D scene shares. Colours are linear light.
#include "sky.glsl"
#include "light_store.glsl"
#include "lamps.glsl"
#include "air.glsl"

in vec3 place;
in vec3 facing;
in vec3 localPlace;
in vec3 localFacing;
in vec2 uv;
in vec4 color;
out vec4 result;

float power(float base, float exponent)
{
    return base / (exponent - exponent * base + base);
}

#ifdef STUDIO
float softBox(vec2 point, vec2 center, vec2 size, float softness)
{
    vec2 inside = clamp((size + softness - abs(point - center)) / (2.0 * softness), 0.0, 1.0);
    return inside.x * inside.y;
}

// One long soft box above, one strip of light at each side above and one low at each side.
vec3 softBoxes(vec3 ray, float softness)
{
    vec2 ceiling = ray.xz / max(ray.y, 0.02);
    vec3 light = vec3(0.92, 0.97, 1.0) * 2.6 * softBox(ceiling, vec2(0.0), vec2(0.32, 2.2), softness);
    light += vec3(0.6, 0.8, 1.0) * 1.8 * softBox(ceiling, vec2(1.9, 0.0), vec2(0.12, 3.0), softness * 1.5);
    light += vec3(0.75, 0.85, 1.0) * 1.2 * softBox(ceiling, vec2(-1.9, 0.0), vec2(0.12, 3.0), softness * 1.5);
    light *= step(0.02, ray.y);
    vec3 strip = ray.x > 0.0 ? vec3(0.5, 0.72, 1.0) : vec3(0.95, 0.78, 0.66);
    return lampPlace.w * (light + strip * 1.1 * softBox(ray.zy / max(abs(ray.x), 0.05), vec2(0.0, 0.30), vec2(1.8, 0.05), softness * 0.6));
}
#endif

// What a reflected ray meets: the sky, and where it cuts the height of the lamps, their two rows.
// The second result is the same seen in a rough surface.
vec3 surroundings(vec3 from, vec3 ray, float roughness, out vec3 blurred)
{
    vec3 light = sky(ray);
    blurred = light;
#ifdef STUDIO
    blurred += softBoxes(ray, 0.27 + roughness * 0.5);
    return light + softBoxes(ray, 0.04 + roughness * 0.5);
#else
    float isUp = clamp((ray.y - 0.03) * 20.0, 0.0, 1.0);
    float way = (lampPlace.y - from.y) / max(ray.y, 0.03);
    vec2 hit = from.xz + ray.xz * way;
    float along = abs(fract(hit.y / lampPlace.x + 0.5) - 0.5) * lampPlace.x;
    float middle = abs(hit.x);
    float aside = abs(middle - lampPlace.z);
    vec3 lamp = (hit.x < 0.0 ? lampLeft : lampRight) * (7.0 * lampPlace.w * isUp / (1.0 + way * 0.03));
    float width = 1.0 + roughness * 5.0;
    light += lamp * clamp(1.2 - along / (2.8 * width), 0.0, 1.0) * clamp(1.2 - aside / (0.75 * width), 0.0, 1.0) / width;
    light += vec3(0.12, 0.13, 0.16) * clamp(1.0 - middle / (1.7 * width), 0.0, 1.0) / width * isUp;
    width += 2.3;
    blurred += lamp * clamp(1.0 - along / (3.4 * width), 0.0, 1.0) * clamp(1.0 - aside / (0.9 * width), 0.0, 1.0) / width;
    return light;
#endif
}

// Light that the nearest lamp of each row throws on a point, and its gleam.
vec3 lampLight(vec3 at, vec3 normal, vec3 view, float gloss, out vec3 gleam)
{
#ifdef STUDIO
    vec3 key = vec3(0.437, 0.786, -0.437), rim = vec3(-0.768, 0.549, 0.329);
    float lit = lampPlace.w * 1.25; // A hall's usual power is 0.8.
    gleam = lit * (vec3(power(max(dot(normal, normalize(key + view)), 0.0), gloss))
        + vec3(0.8, 0.7, 0.65) * power(max(dot(normal, normalize(rim + view)), 0.0), gloss));
    return lit * (vec3(0.9, 0.95, 1.0) * max(dot(normal, key), 0.0) * 0.42 + vec3(0.9, 0.85, 0.8) * max(dot(normal, rim), 0.0) * 0.16 + 0.05);
#else
    vec3 left, right;
    vec3 lampA = nearestLamp(at, -1.0, left), lampB = nearestLamp(at, 1.0, right);
    gleam = lampA * power(max(dot(normal, normalize(left + view)), 0.0), gloss)
        + lampB * power(max(dot(normal, normalize(right + view)), 0.0), gloss);
    return lampA * max(dot(normal, left) * 0.85 + 0.15, 0.0) + lampB * max(dot(normal, right) * 0.85 + 0.15, 0.0)
        + (lampLeft + lampRight) * 0.02;
#endif
}
