#version 330
#include "sky.glsl"

in vec3 ray;
out vec4 result;

void main()
{
    vec3 way = normalize(ray);
    result = vec4(isStudio > 0.5 ? studioWalls(way) : sky(way), 1.0);
}
