#version 330
// A mesh in its own colours, without light.
in vec2 uv;
in vec4 color;
out vec4 result;

uniform sampler2D picture;
uniform vec4 tint;
uniform vec4 effects;

void main()
{
    vec4 shown = texture(picture, uv) * vec4(color.rgb * color.a, color.a) * tint;
    result = vec4(mix(shown.rgb, vec3(dot(shown.rgb, vec3(0.3, 0.59, 0.11))) * 0.8, effects.z), shown.a);
}
