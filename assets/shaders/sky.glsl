uniform vec3 skyColor;
uniform vec3 glowColor;

#ifdef STUDIO
vec3 sky(vec3 ray)
{
    vec3 wall = mix(vec3(0.016, 0.024, 0.036), vec3(0.003, 0.005, 0.009), smoothstep(0.0, 0.42, ray.y));
    return mix(vec3(0.004, 0.006, 0.009), wall, smoothstep(-0.05, 0.05, ray.y));
}
#else
// Dark above, with one glow at the horizon behind the finish.
vec3 sky(vec3 ray)
{
    float up = max(ray.y, 0.0);
    float horizon = 1.0 / (1.0 + up * 6.0);
    horizon *= horizon;
    float towardsFinish = 0.35 + 0.65 * ray.z * max(ray.z, 0.0);
    return skyColor * (2.0 + 4.0 * horizon) + glowColor * horizon * horizon * towardsFinish;
}
#endif
