#version 330
// A quarter of the size: four points, each between four pixels, see every pixel of the large picture once.
in vec2 uv;
out vec4 result;

uniform sampler2D picture;
uniform vec2 texel;

void main()
{
    vec3 sum = texture(picture, uv + texel * vec2(-1.0, -1.0)).rgb + texture(picture, uv + texel * vec2(1.0, -1.0)).rgb
        + texture(picture, uv + texel * vec2(-1.0, 1.0)).rgb + texture(picture, uv + texel).rgb;
    result = vec4(sum * 0.25, 1.0);
}
