#version 330
// Plain pictures and letters: premultiplied pixels times a premultiplied tint.
in vec2 uv;
in vec4 color;
out vec4 result;

uniform sampler2D picture;

void main()
{
    result = texture(picture, uv) * color;
}
