#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 texturePoint;
layout(location = 3) in vec4 pointColor;

uniform mat4 localToWorld;
uniform mat4 worldToPicture;

out vec3 place;
out vec3 facing;
out vec3 localPlace;
out vec3 localFacing;
out vec2 uv;
out vec4 color;

void main()
{
    localPlace = position;
    localFacing = normal;
    place = (localToWorld * vec4(position, 1.0)).xyz;
    facing = mat3(localToWorld) * normal;
    uv = texturePoint;
    color = vec4(pointColor.rgb * pointColor.rgb, pointColor.a);
    gl_Position = worldToPicture * vec4(place, 1.0);
}
