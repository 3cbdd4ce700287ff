#version 330
#include "scene.glsl"

// One picture holds the car's drawing seen from the side, from above, from the front and from behind:
// red is glass, green is dark trim, blue is a lamp. The surface's direction chooses the view.
uniform sampler2D drawing;
uniform sampler2D decal;
uniform sampler2D sideView;
uniform vec4 paint;
uniform vec4 paintAtEdges;
uniform vec4 decalColor;
uniform vec4 wheels; // z of the axles, height of the hubs, radius of the arches
uniform vec4 bodySize; // half the length, half the width, height, where the ends begin to count as front and rear
uniform vec2 lights; // front, brakes
uniform float sideStrength;
uniform float sideScroll;
uniform float isGlass;
uniform float grayscale;

const float DrawingSize = 2048.0;

// Each view is a part of the picture: where the origin lies in it, and what a step in space is there.
// The third result is the level of detail.
vec3 pointOnDrawing(vec3 at, vec3 normal)
{
    vec3 weight = vec3(abs(normal.x), max(normal.y, 0.0) * 1.12, abs(normal.z) * (abs(at.z) > bodySize.w ? 2.6 : 1.05));
    if (uv.x > 0.5 && weight.z > weight.x)
    {
        weight.z = 0.0; // The cabin has no front of its own: its windscreen is drawn from above.
    }
    float along = -0.5 / bodySize.x, across = 0.5 / bodySize.y, up = -1.0 / bodySize.z;
    vec2 origin = vec2(0.5, 0.25);
    mat3x2 steps = mat3x2(0.0, 0.0, 0.0, up * 0.25, along, 0.0);
    if (weight.y >= max(weight.x, weight.z))
    {
        origin = vec2(0.5, 0.4375);
        steps = mat3x2(0.0, across * 0.375, 0.0, 0.0, along, 0.0);
    }
    else if (weight.z > weight.x)
    {
        origin = vec2(at.z < 0.0 ? 0.75 : 0.25, 1.0);
        steps = mat3x2(across * 0.5, 0.0, 0.0, up * 0.375, 0.0, 0.0);
    }
    // Told how the place changes from pixel to pixel, the texture stays sharp where two views meet.
    vec2 right = steps * dFdx(at), below = steps * dFdy(at);
    float pixels = max(dot(right, right), dot(below, below)) * DrawingSize * DrawingSize;
    return vec3(origin + steps * at, 0.5 * log2(max(pixels, 1.0)));
}

// The upper half of the picture covers the sides, the lower half what is seen from above.
vec4 decalAt(vec3 at, vec3 normal)
{
    float along = 0.5 - at.z / (2.0 * bodySize.x);
    vec4 side = texture(decal, vec2(along, clamp(0.5 - at.y / bodySize.z * 0.5, 0.002, 0.498)));
    vec4 top = texture(decal, vec2(along, clamp(0.75 + at.x / bodySize.y * 0.25, 0.502, 0.998)));
    return side * smoothstep(0.20, 0.45, abs(normal.x)) * step(normal.y, 0.86) + top * smoothstep(0.70, 0.86, normal.y);
}

void main()
{
    // The arches are cut for each pixel, so the body needs no holes.
    vec2 front = vec2(localPlace.z - wheels.x, localPlace.y - wheels.z), rear = vec2(localPlace.z - wheels.y, localPlace.y - wheels.z);
    if (min(dot(front, front), dot(rear, rear)) < wheels.w * wheels.w && abs(localPlace.x) > 0.42 && uv.x < 0.5)
    {
        discard;
    }
    vec3 point = pointOnDrawing(localPlace, normalize(localFacing));
    vec4 parts = textureLod(drawing, point.xy, point.z);
    if (isGlass > parts.r + 0.5)
    {
        discard;
    }
    vec3 normal = normalize(facing), view = normalize(eye - place), gleam;
    float upright = max(dot(normal, view), 0.0);
    float edge = 1.0 - upright;
    float mirror = edge * edge;
    mirror = 0.04 + 0.96 * mirror * mirror * edge;

    vec3 light = lampLight(place, normal, view, 220.0, gleam);
    vec3 ray = reflect(-view, normal);
    vec3 seenRough;
    vec3 seen = surroundings(place, ray, 0.30, seenRough);
    float nearGround = smoothstep(0.05, 0.55, localPlace.y);
    seen *= ray.y < 0.0 ? mix(0.25, 1.0, nearGround) : 1.0;

    vec3 base = mix(paint.rgb, paintAtEdges.rgb, edge * sqrt(edge));
    vec4 picture = decalAt(localPlace, normalize(localFacing));
    base = mix(base, decalColor.rgb * picture.rgb, picture.a * decalColor.a);
    vec3 body = base * (light * 1.5 + 0.12) + base * seenRough * 2.2 + gleam * base * 1.2 + seen * (mirror * 1.5 + 0.07) + gleam * 1.5;
    vec3 glass = vec3(0.004, 0.006, 0.010) + seen * (mirror * 1.2 + 0.04) + gleam * 0.5;
    vec3 trim = vec3(0.008) * (1.0 + light) + seen * mirror * 0.25;
    vec3 lamp = localPlace.z > 0.0 ? vec3(0.9, 0.95, 1.0) * 3.5 * lights.x : vec3(1.0, 0.03, 0.02) * (1.1 + lights.y * 4.0);

    vec3 shown = mix(body, trim, max(parts.r, parts.g));
    shown = mix(shown, lamp + seen * 0.2, parts.b);
    shown = mix(shown, glass, isGlass);
    shown += texture(sideView, vec2(localPlace.z * 0.1 + sideScroll, 0.5)).rgb * sideStrength * mirror;
    shown *= mix(0.35, 1.0, nearGround);
    shown = mix(shown, vec3(dot(shown, vec3(0.3, 0.59, 0.11))), grayscale);

    // Alpha 0 keeps the car out of the blur of speed.
    result = vec4(storeLight(throughAir(shown, place)), 0.0);
}
