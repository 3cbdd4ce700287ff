#version 330
#include "sky.glsl"
#include "light_store.glsl"

uniform float moon;
uniform float hasSkyline;
uniform sampler2D skyline;

in vec3 ray;
out vec4 result;

void main()
{
    vec3 way = normalize(ray);
    vec3 light = sky(way);
#ifndef STUDIO
    float fromMoon = distance(way, vec3(-0.30, 0.25, 0.92));
    light += vec3(0.85, 0.92, 1.0) * moon * (2.5 * smoothstep(0.034, 0.031, fromMoon) + 0.012 / (0.02 + fromMoon * fromMoon * 6.0));
    // The skyline stands on the four walls of a box around the eye.
    vec3 size = abs(way);
    float along = size.x < size.z ? way.x / size.z : sign(way.x) * (2.0 - way.z / size.x);
    float up = clamp(1.0 - 4.0 * way.y / max(size.x, size.z), 0.002, 0.998);
    vec4 far = texture(skyline, vec2(0.5 + 0.5 * along, up)) * hasSkyline;
    light = light * (1.0 - far.a) + far.rgb * far.rgb * 1.6;
#endif
    result = vec4(storeLight(light), 1.0);
}
