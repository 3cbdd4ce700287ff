#version 330
// Flat things in a 3D scene: colours become light.
#include "light_store.glsl"

in vec2 uv;
in vec4 color;
out vec4 result;

uniform sampler2D picture;

void main()
{
    vec4 pixel = texture(picture, uv);
    result = vec4(storeLight(pixel.rgb * pixel.rgb * color.rgb * color.rgb), pixel.a * color.a);
}
