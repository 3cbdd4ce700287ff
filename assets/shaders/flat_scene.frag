#version 330
// Flat things in a 3D scene: colours become light.
in vec2 uv;
in vec4 color;
out vec4 result;

uniform sampler2D picture;

void main()
{
    vec4 pixel = texture(picture, uv);
    result = vec4(pixel.rgb * pixel.rgb * color.rgb * sqrt(color.rgb), pixel.a * color.a);
}
