#version 330
// A ring in bands. A threshold is a part of the full circle, clockwise from the lowest point.
in vec2 uv;
in vec4 color;
in vec4 effect;
out vec4 result;

const int MaxBands = 8;

uniform sampler2D picture;
uniform vec4 colors[MaxBands];
uniform float thresholds[MaxBands + 1];
uniform float colorCount;

void main()
{
    vec2 fromCenter = effect.xy - 0.5;
    float turn = fract(atan(-fromCenter.x, -fromCenter.y) / 6.2831853);
    vec4 band = vec4(0.0);
    for (int i = 0; i < MaxBands; i++)
    {
        float isIn = step(float(i) + 0.5, colorCount) * step(thresholds[i], turn) * step(turn, thresholds[i + 1]);
        band = mix(band, colors[i], isIn);
    }
    result = texture(picture, uv) * color * vec4(band.rgb * band.a, band.a);
}
