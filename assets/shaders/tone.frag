#version 330
// Brings light into the range of a screen, adds the spilled light, and keeps the cars' mark for the next pass.
in vec2 uv;
out vec4 result;

uniform sampler2D picture;
uniform sampler2D spillNear;
uniform sampler2D spillFar;

vec3 toneCurve(vec3 light)
{
    light *= 1.05;
    return clamp((light * (2.51 * light + 0.03)) / (light * (2.43 * light + 0.59) + 0.14), 0.0, 1.0);
}

void main()
{
    vec4 scene = texture(picture, uv);
    vec3 shown = toneCurve(scene.rgb);
    vec3 spilled = texture(spillNear, uv).rgb * 0.55 + texture(spillFar, uv).rgb * 0.75;
    shown = 1.0 - (1.0 - shown) / (1.0 + spilled * (0.9 + 0.4 * spilled));

    vec2 fromMiddle = (uv - 0.5) * vec2(1.1, 1.0);
    shown *= 1.0 - dot(fromMiddle, fromMiddle) * 0.75;
    shown = sqrt(shown) * (0.9 + 0.1 * shown);
    shown = mix(shown, shown * shown * (3.0 - 2.0 * shown), 0.35);
    result = vec4(shown, scene.a < -1.0 ? 0.0 : 1.0);
}
