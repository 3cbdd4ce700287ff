#version 330
in vec2 uv;
out vec4 result;

uniform sampler2D picture;
uniform vec2 texel; // along one axis only

void main()
{
    vec3 sum = texture(picture, uv).rgb * 0.227;
    sum += (texture(picture, uv + texel * 1.385).rgb + texture(picture, uv - texel * 1.385).rgb) * 0.316;
    sum += (texture(picture, uv + texel * 3.231).rgb + texture(picture, uv - texel * 3.231).rgb) * 0.0703;
    result = vec4(sum, 1.0);
}
