#version 330
// Keeps what shines, for the light that spills over its edges.
#include "light_store.glsl"

in vec2 uv;
out vec4 result;

uniform sampler2D picture;
uniform vec2 texel;

void main()
{
    vec3 sum = vec3(0.0);
    for (int i = 0; i < 4; i++)
    {
        vec2 offset = vec2(float((i & 1) * 2 - 1), float((i & 2) - 1)) * texel;
        vec3 light = min(storedLight(texture(picture, uv + offset).rgb), vec3(12.0));
        sum += light * smoothstep(0.9, 2.2, max(light.r, max(light.g, light.b)));
    }
    result = vec4(sum * 0.25, 1.0);
}
