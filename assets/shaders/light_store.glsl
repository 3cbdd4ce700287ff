// Light of any strength fits into eight bits this way; edges between bright and dark stay soft when it is averaged.
vec3 storeLight(vec3 light)
{
    return sqrt(light / (light + 1.0));
}

vec3 storedLight(vec3 stored)
{
    vec3 squared = stored * stored;
    return squared / (1.004 - squared);
}
