#version 330
// Spreads light far along one axis. Steps of half a pixel miss nothing in a picture of up to four times the size.
in vec2 uv;
out vec4 result;

uniform sampler2D picture;
uniform vec2 texel; // along one axis only

void main()
{
    vec3 sum = vec3(0.0);
    float total = 0.0;
    for (int i = -12; i <= 12; i++)
    {
        float way = float(i) * 0.5;
        float part = exp(way * way * -0.087);
        sum += texture(picture, uv + texel * way).rgb * part;
        total += part;
    }
    result = vec4(sum / total, 1.0);
}
