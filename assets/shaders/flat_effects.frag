#version 330
// Pictures with a grey look, a shine sweep, a tinted mask or cut-off edges.
in vec2 uv;
in vec4 color;
in vec4 effect;
in vec4 limit;
in vec3 maskColor;
in vec2 place;
out vec4 result;

uniform sampler2D picture;

float withinLimits()
{
    float soft = max(limit.w, 0.001);
    vec3 inside = clamp(vec3(place - limit.xy, limit.z - place.y) / soft, 0.0, 1.0);
    return inside.x * inside.y * inside.z;
}

void main()
{
    vec4 pixel = texture(picture, uv);

    // Pure magenta stands for the masked part, its brightness for light and shadow on it.
    float masked = clamp(min(pixel.r, pixel.b) - pixel.g, 0.0, 1.0) * step(pixel.g * 4.0, min(pixel.r, pixel.b));
    pixel.rgb = mix(pixel.rgb, maskColor * max(pixel.r, pixel.b), step(0.02, masked));

    vec4 shown = pixel * color;
    shown.rgb = mix(shown.rgb, vec3(dot(shown.rgb, vec3(0.3, 0.59, 0.11))) * 0.8, effect.z);

    // A leaning strip of light, seen while its place lies between 0 and 1.
    float progress = effect.w;
    float distance = abs(effect.x + (effect.y - 0.5) * 0.2 - mix(-0.15, 1.15, progress));
    float sweep = (1.0 - smoothstep(0.0, 0.14, distance)) * step(0.0, progress) * step(progress, 1.0);
    shown.rgb += vec3(0.75) * sweep * shown.a;

    result = shown * withinLimits();
}
