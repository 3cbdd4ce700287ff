#version 330
#include "scene.glsl"

// One picture holds the car's drawing seen from the side, from above, from the front and from behind; the surface's
// direction chooses the view. Red is glass, green dark trim, blue a lamp, yellow the second tone of the paint, cyan chrome.
uniform sampler2D drawing;
uniform sampler2D decal;
uniform sampler2D sideView;
uniform vec4 paint;
uniform vec4 paintAtEdges;
uniform vec4 decalColor;
uniform vec4 wheels; // z of the axles, height of the hubs, radius of the arches
uniform vec4 bodySize; // half the length, half the width, height, where the ends begin to count as front and rear
uniform vec4 creases; // height of the one along the side at the front and rear axle, its depth, depth of those on the hood
uniform vec2 lights; // front, brakes
uniform float matteBrightness;
uniform float groundShade;
uniform vec4 rimColor;
uniform float sideStrength;
uniform float sideScroll;
uniform float isGlass;
uniform float grayscale;
uniform float carLight;
uniform vec3 edgeLeft;
uniform vec3 edgeRight;
uniform vec4 driver; // middle of the helmet, and its radius: 0 while nobody sits in the car
uniform mat4 localToWorld;
#ifdef STUDIO
uniform vec4 paintBefore; // and the part of the way from nose to tail that the new paint has come
#endif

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

// On both sides of a crease the body leans away from it: a line of light and one of shadow run along it.
vec3 folds()
{
    float side = localPlace.y - mix(creases.y, creases.x, (localPlace.z - wheels.y) / (wheels.x - wheels.y));
    float hood = abs(localPlace.x) - bodySize.y * (0.46 + 0.1 * localPlace.z / bodySize.x);
    vec2 near = max(1.0 - abs(vec2(side, hood)) * 10.0, 0.0) * sign(vec2(side, hood));
    return vec3(0.0, near.x * creases.z * abs(localFacing.x), 0.0)
        + localToWorld[0].xyz * (near.y * creases.w * sign(localPlace.x) * max(localFacing.y, 0.0) * clamp(localPlace.z * 3.0, 0.0, 1.0));
}

#ifndef STUDIO
// What the sides of a car mirror: the line of light along the road's edge, and above it the panes of the houses.
vec3 roadside(vec3 from, vec3 ray)
{
    float side = ray.x < 0.0 ? -1.0 : 1.0;
    float way = (6.0 - side * from.x) / max(abs(ray.x), 0.05);
    float high = from.y + ray.y * way;
    float pane = abs(fract((from.z + ray.z * way) / 9.0) - 0.5) * 2.0;
    float line = clamp(1.3 - abs(high - 0.7) * 3.0, 0.0, 1.0) * 1.6;
    float houses = clamp(high - 0.9, 0.0, 1.0) * clamp(1.0 - (high - 2.5) * 0.3, 0.0, 1.0) * (0.05 + 0.35 * pane * pane);
    vec3 hue = side < 0.0 ? edgeLeft : edgeRight;
    return mix(vec3(dot(hue, vec3(0.33))), hue, 0.35) * (line + houses) / (1.0 + way * 0.06);
}
#endif

// The direction in which a round thing faces where a ray meets it, and whether it does.
vec4 roundThing(vec3 middle, vec3 size, vec3 from, vec3 ray)
{
    vec3 start = (from - middle) / size, way = normalize(ray / size);
    vec3 nearest = start - way * dot(start, way);
    float aside = dot(nearest, nearest);
    return vec4(nearest - way * sqrt(max(1.0 - aside, 0.0)), 1.0 - smoothstep(0.92, 1.05, aside));
}

// A helmet with a dark visor above two shoulders, lit from above.
vec3 driverBehind(vec3 from, vec3 ray)
{
    vec4 head = roundThing(driver.xyz, driver.w * vec3(0.9, 1.05, 1.1), from, ray);
    vec4 body = roundThing(driver.xyz - vec3(0.0, 2.75, 0.0) * driver.w, driver.w * vec3(1.8, 1.9, 1.1), from, ray);
    float visor = smoothstep(0.35, 0.45, head.z) * (1.0 - smoothstep(0.32, 0.42, abs(head.y - 0.02)));
    vec3 helmet = vec3(0.085, 0.092, 0.10) * (0.22 + 0.78 * max(head.y * 0.8 + 0.2, 0.0)) * (1.0 - 0.85 * visor);
    vec3 suit = vec3(0.020, 0.024, 0.032) * max(body.y, 0.0);
    return mix(suit * body.w, helmet, head.w);
}

void main()
{
    // The arches are cut for each pixel, so the body needs no holes.
    vec2 front = vec2(localPlace.z - wheels.x, localPlace.y - wheels.z), rear = vec2(localPlace.z - wheels.y, localPlace.y - wheels.z);
    float arch = abs(localPlace.x) > 0.42 && uv.x < 0.5 ? sqrt(min(dot(front, front), dot(rear, rear))) - wheels.w : 1.0;
    if (arch < 0.0)
    {
        discard;
    }
    vec4 parts = vec4(0.0);
    if (uv.x < 1.5)
    {
        vec3 point = pointOnDrawing(localPlace, normalize(localFacing));
        parts = mix(vec4(0.0, 1.0, 0.0, 0.0), textureLod(drawing, point.xy, point.z), smoothstep(0.013, 0.016, arch)); // A black lip.
    }
    // Where glass meets trim, half of each is no second tone yet.
    float secondTone = max(parts.r + parts.g - 1.0, 0.0), chrome = min(parts.g, parts.b);
    float window = parts.r - secondTone, trim = max(parts.g - secondTone - chrome, 0.0), lamp = parts.b - chrome;
    if (isGlass > window + 0.5)
    {
        discard;
    }
    vec3 normal = normalize(facing + folds() * step(uv.x, 0.5)), view = normalize(eye - place), gleam;
    float upright = max(dot(normal, view), 0.0);
    float edge = 1.0 - upright;
    float mirror = edge * edge;
    mirror = min(0.04 + 0.96 * mirror * mirror * edge, 0.45); // More would let the outline sparkle.

    // Coloured lamps would change the hue of the paint: most of their light falls on it as white.
    vec3 light = lampLight(place, normal, view, 220.0, gleam);
    light = mix(vec3(dot(light, vec3(0.33))), light, 0.35);
#ifndef STUDIO
    // Where no street lamps stand, what hangs over the road lights the cars.
    light += (1.0 - min(lampPlace.w, 1.0)) * (0.35 + 0.65 * dot(lampLeft + lampRight, vec3(0.17)))
        * max(dot(normal, normalize(view + vec3(0.0, 1.1, 0.0))), 0.0) * 0.75;
    light += carLight * vec3(0.92, 0.97, 1.0) * max(dot(normal, normalize(view * 0.6 + vec3(0.35, 0.9, 0.0))), 0.0) * 0.34;
#endif
    vec3 ray = reflect(-view, normal);
    vec3 seenRough;
    vec3 seen = surroundings(place, ray, 0.30, seenRough);
#ifndef STUDIO
    seen += roadside(place, ray);
    // A long soft box above and beside the car draws its lines.
    vec3 box = vec3(0.85, 0.94, 1.0) * carLight * smoothstep(0.18, 0.34, ray.y) * (1.0 - smoothstep(0.55, 0.86, ray.y));
    seen += box * 1.1;
    seenRough += box * 0.16;
#endif
    seenRough = mix(vec3(dot(seenRough, vec3(0.33))), seenRough, 0.35);
    float nearGround = smoothstep(0.05, 0.75, localPlace.y);
    seen *= ray.y < 0.0 ? mix(0.15, 1.0, nearGround) : 1.0;

    vec3 base = mix(paint.rgb, paintAtEdges.rgb, edge * edge * edge * 0.5);
#ifdef STUDIO
    float painted = paintBefore.a * 1.4 - 0.2 - (0.5 - localPlace.z / (2.0 * bodySize.x));
    base = mix(paintBefore.rgb, base, smoothstep(-0.02, 0.02, painted));
#endif
    vec4 picture = decalAt(localPlace, normalize(localFacing));
    base = mix(base, decalColor.rgb * picture.rgb, picture.a * decalColor.a);
    float bare = max(1.0 - window - trim - lamp - chrome, 0.01);
    base = mix(base, base * 0.06 + 0.004, min(secondTone / bare, 1.0));
    // What a coat of paint mirrors takes on its colour, or a car seen at a flat angle would turn white. A black one lives by what it mirrors.
    float brightest = max(base.r, max(base.g, base.b));
    vec3 hue = mix(vec3(1.0), base / max(brightest, 0.001), min(brightest * 20.0, 1.0));
    vec3 coat = mix(vec3(1.0), hue, 0.75);
    vec3 body = base * (light * 0.85 + seenRough * 1.5 + gleam * 0.8 + 0.05) * matteBrightness + coat * (seen * (mirror * 0.6 + 0.05) + gleam * 0.8);
    vec3 glass = vec3(0.004, 0.006, 0.010) + seen * (mirror * 1.2 + 0.04) + gleam * 0.5;
    if (driver.w > 0.0 && window > 0.0)
    {
        glass += driverBehind(localPlace, -view * mat3(localToWorld));
    }

    vec3 shown = body * bare
        + (vec3(0.010) * (1.0 + light) + seen * mirror * 0.25) * trim
        + glass * window
        + (vec3(0.10, 0.11, 0.12) * light + seen * 0.55 + gleam) * chrome
        + ((localPlace.z > 0.0 ? vec3(0.9, 0.95, 1.0) * 2.6 * lights.x : vec3(1.0, 0.02, 0.015) * (1.8 + lights.y * 4.0)) + seen * 0.2) * lamp;
    vec3 passing = texture(sideView, vec2(localPlace.z * 0.1 + sideScroll, 0.5)).rgb * sideStrength * mirror;
    shown += (coat * bare + window) * (passing + rimColor.rgb * edge * edge * edge * 0.35);
#ifdef STUDIO
    // A line of light draws the new paint over the body.
    float line = max(1.0 - abs(painted) * 7.0, 0.0);
    shown += vec3(0.9, 0.95, 1.0) * line * line * (0.5 + 2.0 * edge) * bare;
#endif
    shown *= mix(1.0 - groundShade, 1.0, nearGround + lamp);
    shown = mix(shown, vec3(dot(shown, vec3(0.3, 0.59, 0.11))), grayscale);

    // Alpha 0 keeps the car out of the blur of speed.
    result = vec4(storeLight(throughAir(shown, place)), 0.0);
}
