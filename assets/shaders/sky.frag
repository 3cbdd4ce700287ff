#version 330
#include "sky.glsl"
#include "light_store.glsl"

uniform float moon;

in vec3 ray;
out vec4 result;

void main()
{
    vec3 way = normalize(ray);
    vec3 light = sky(way);
#ifndef STUDIO
    float fromMoon = distance(way, vec3(-0.30, 0.25, 0.92));
    light += vec3(0.85, 0.92, 1.0) * moon * (2.5 * smoothstep(0.048, 0.044, fromMoon) + 0.012 / (0.02 + fromMoon * fromMoon * 6.0));
#endif
    result = vec4(storeLight(light), 1.0);
}
