#version 330
// A small copy of the picture, drawn out from its middle. Alpha 0 marks the cars, which leave no trace in it.
in vec2 uv;
out vec4 result;

uniform sampler2D picture;

void main()
{
    vec2 inwards = (vec2(0.5, 0.58) - uv) * 0.02;
    // Taken to both sides of the way in turns, or thin lights would become strings of beads.
    vec2 aside = normalize(vec2(-inwards.y, inwards.x) + 0.00001) / vec2(textureSize(picture, 0));
    vec4 sum = vec4(0.0);
    for (int i = 0; i < 14; i++)
    {
        vec4 seen = texture(picture, uv + inwards * float(i) + aside * (float(i % 4) - 1.5) * 1.4);
        sum += vec4(seen.rgb, 1.0) * (seen.a + 0.001);
    }
    result = vec4(sum.rgb / sum.a, 1.0);
}
