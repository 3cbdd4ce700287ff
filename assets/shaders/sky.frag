#version 330
#include "sky.glsl"
#include "light_store.glsl"

uniform float moon;
uniform vec3 eye;
uniform float hasSkyline;
uniform sampler2D skyline;

in vec3 ray;
out vec4 result;

void main()
{
    vec3 way = normalize(ray);
    vec3 light = sky(way);
    float still = 0.0;
#ifndef STUDIO
    vec3 moonWay = way - vec3(-0.30, 0.25, 0.92);
    float fromMoon = length(moonWay);
    light += vec3(0.85, 0.92, 1.0) * moon * 0.012 / (0.02 + fromMoon * fromMoon * 6.0);
    if (eye.y < 0.0)
    {
        // On the ground that mirrors it the moon is a long streak.
        light += vec3(0.85, 0.92, 1.0) * moon * 0.9 * step(0.0, way.z) * (1.0 - smoothstep(0.0, 1.0, length(moonWay.xy / vec2(0.032, 0.24))));
    }
    else
    {
        light += vec3(0.85, 0.92, 1.0) * moon * 2.5 * (1.0 - smoothstep(0.031, 0.034, fromMoon));
    }
    still = moon * (1.0 - smoothstep(0.3, 0.5, fromMoon));
    // The skyline stands on the four walls of a box around the eye.
    vec3 size = abs(way);
    float along = size.x < size.z ? way.x / size.z : sign(way.x) * (2.0 - way.z / size.x);
    float up = clamp(1.0 - 4.0 * way.y / max(size.x, size.z), 0.002, 0.998);
    vec4 far = texture(skyline, vec2(0.5 + 0.5 * along, up)) * hasSkyline;
    light = light * (1.0 - far.a) + far.rgb * far.rgb * 1.6;
#endif
    // Alpha 0 keeps the moon out of the blur of speed.
    result = vec4(storeLight(light), 1.0 - still);
}
