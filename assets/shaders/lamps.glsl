// Lamps stand at every multiple of a distance along z, so their light follows from the place and needs no list.
uniform vec3 lampLeft;
uniform vec3 lampRight;
uniform vec4 lampPlace; // distance between lamps, height, way from the middle, power

// The light of the nearest lamp of a row on a point, and the way to it.
vec3 nearestLamp(vec3 at, float side, out vec3 way)
{
    float lampZ = floor(at.z / lampPlace.x + 0.5) * lampPlace.x;
    way = vec3(side * lampPlace.z, lampPlace.y, lampZ) - at;
    float squared = dot(way, way);
    way *= inversesqrt(squared);
    float steep = max(way.y, 0.0);
    return (side < 0.0 ? lampLeft : lampRight) * (lampPlace.w * steep * steep * steep * 62.0 / (squared + 6.0));
}
