#version 330
#include "light_store.glsl"

in vec2 uv;
out vec4 result;

uniform sampler2D picture;
uniform vec2 texel; // along one axis only

vec3 lightAt(vec2 point)
{
    vec3 found = texture(picture, point).rgb;
#ifdef STORED
    found = min(storedLight(found), vec3(6.0));
#endif
    return found;
}

void main()
{
    vec3 sum = lightAt(uv) * 0.227;
    sum += (lightAt(uv + texel * 1.385) + lightAt(uv - texel * 1.385)) * 0.316;
    sum += (lightAt(uv + texel * 3.231) + lightAt(uv - texel * 3.231)) * 0.0703;
    result = vec4(sum, 1.0);
}
