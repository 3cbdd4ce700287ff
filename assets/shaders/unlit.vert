#version 330
layout(location = 0) in vec3 position;
layout(location = 2) in vec2 texturePoint;
layout(location = 3) in vec4 pointColor;

uniform mat4 localToPicture;
uniform vec4 textureArea;

out vec2 uv;
out vec4 color;

void main()
{
    // Scale and offset count from the texture's lower edge.
    vec2 place = vec2(texturePoint.x, 1.0 - texturePoint.y) * textureArea.xy + textureArea.zw;
    uv = vec2(place.x, 1.0 - place.y);
    color = pointColor;
    gl_Position = localToPicture * vec4(position, 1.0);
}
