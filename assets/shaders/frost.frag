#version 330
// What lies behind, out of focus and tinted; both come and go together.
in vec4 color;
out vec4 result;

uniform sampler2D picture;
uniform vec4 area; // of the window
uniform float strength;

void main()
{
    vec3 behind = texture(picture, (gl_FragCoord.xy - area.xy) / area.zw).rgb;
    result = vec4(behind * (1.0 - color.a) + color.rgb, 1.0) * strength;
}
