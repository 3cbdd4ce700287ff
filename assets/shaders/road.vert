#version 330
#include "lamps.glsl"

layout(location = 0) in vec3 position;

uniform mat4 localToWorld;
uniform mat4 worldToPicture;

out vec3 place;
out vec3 lamps;

void main()
{
    place = (localToWorld * vec4(position, 1.0)).xyz;
    vec3 left, right;
    lamps = nearestLamp(place, -1.0, left) * left.y + nearestLamp(place, 1.0, right) * right.y + (lampLeft + lampRight) * 0.02;
    gl_Position = worldToPicture * vec4(place, 1.0);
}
