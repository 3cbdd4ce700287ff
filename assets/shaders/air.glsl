uniform vec3 eye;
uniform float fogDensity;

vec3 throughAir(vec3 light, vec3 place)
{
#ifdef STUDIO
    return light;
#else
    vec3 way = place - eye;
    float distance = length(way);
    float haze = 1.0 - exp2(-max(distance - 12.0, 0.0) * fogDensity * 1.44);
    vec3 air = mix(glowColor * (0.12 + 0.16 * clamp(0.33 + 0.67 * way.z / distance, 0.0, 1.0)), skyColor, clamp(abs(way.y / distance) * 2.9, 0.0, 1.0));
    return mix(light, air, haze);
#endif
}
