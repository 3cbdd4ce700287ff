#version 330
layout(location = 0) in vec3 position;

uniform mat4 pictureToWorld;
uniform vec3 eye;

out vec3 ray;

void main()
{
    vec4 far = pictureToWorld * vec4(position.xy, 1.0, 1.0);
    ray = far.xyz / far.w - eye;
    gl_Position = vec4(position.xy, 1.0, 1.0);
}
