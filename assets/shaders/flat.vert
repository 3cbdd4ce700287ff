#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 texturePoint;
layout(location = 2) in vec4 tint;
layout(location = 3) in vec4 effects;
layout(location = 4) in vec4 limits;
layout(location = 5) in vec4 mask;

uniform mat4 worldToPicture;

out vec2 uv;
out vec4 color;
out vec4 effect;
out vec4 limit;
out vec3 maskColor;
out vec2 place;

void main()
{
    uv = texturePoint;
    color = tint;
    effect = effects;
    limit = limits;
    maskColor = mask.rgb;
    place = position.xy;
    gl_Position = worldToPicture * vec4(position, 1.0);
}
