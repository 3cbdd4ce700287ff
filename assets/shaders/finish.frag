#version 330
// Smooths edges and blurs towards the sides at speed; alpha 0 marks what stays sharp.
in vec2 uv;
out vec4 result;

uniform sampler2D picture;
uniform vec2 texel;
uniform float speed;

float brightness(vec3 shown)
{
    return dot(shown, vec3(0.3, 0.59, 0.11));
}

void main()
{
    vec4 middle = texture(picture, uv);
    float a = brightness(texture(picture, uv + texel * vec2(-0.5, -0.5)).rgb);
    float b = brightness(texture(picture, uv + texel * vec2(0.5, -0.5)).rgb);
    float c = brightness(texture(picture, uv + texel * vec2(-0.5, 0.5)).rgb);
    float d = brightness(texture(picture, uv + texel * vec2(0.5, 0.5)).rgb);
    float m = brightness(middle.rgb);
    float low = min(m, min(min(a, b), min(c, d)));
    float high = max(m, max(max(a, b), max(c, d)));
    vec3 shown = middle.rgb;
    if (high - low > max(0.03, high * 0.1))
    {
        vec2 along = vec2(c + d - a - b, a + c - b - d);
        along = clamp(along / (min(abs(along.x), abs(along.y)) + max((a + b + c + d) * 0.03, 0.008)), -6.0, 6.0) * texel;
        vec3 close = 0.5 * (texture(picture, uv - along / 6.0).rgb + texture(picture, uv + along / 6.0).rgb);
        vec3 wide = close * 0.5 + 0.25 * (texture(picture, uv - along * 0.5).rgb + texture(picture, uv + along * 0.5).rgb);
        float found = brightness(wide);
        shown = found < low || found > high ? close : wide;
    }
    vec2 inwards = vec2(0.5, 0.58) - uv;
    float strength = speed * smoothstep(0.10, 0.55, dot(inwards, inwards) * 1.9) * middle.a;
    if (strength > 0.02)
    {
        for (int i = 1; i < 6; i++)
        {
            shown += texture(picture, uv + inwards * strength * 0.022 * float(i)).rgb;
        }
        shown /= 6.0;
    }
    result = vec4(shown, 1.0);
}
