using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>What all shaders of a 3D scene must know for one pass: the eye and the surroundings.</summary>
internal readonly record struct SceneLight(SceneEnvironment Environment, Vector3 Eye, Matrix4x4 WorldToPicture)
{
    public void Set(ShaderProgram shader)
    {
        shader.Set("worldToPicture", WorldToPicture);
        shader.Set("eye", Eye);
        shader.Set("skyColor", ToLight(Environment.Sky));
        shader.Set("glowColor", ToLight(Environment.HorizonGlow));
        shader.Set("lampLeft", ToLight(Environment.LampLeft));
        shader.Set("lampRight", ToLight(Environment.LampRight));
        shader.Set("edgeLeft", ToLight(Environment.EdgeLeft));
        shader.Set("edgeRight", ToLight(Environment.EdgeRight));
        shader.Set("lampPlace", new Vector4(
            Environment.LampSpacing, Environment.LampHeight, Environment.LampOffset, Environment.LampPower));
        shader.Set("fogDensity", Environment.Fog);
        shader.Set("carLight", Environment.CarLight);
    }

    /// <summary>From a colour as screens show it to the amount of light.</summary>
    public static Vector3 ToLight(Color color) =>
        new(MathF.Pow(color.R, 2.2f), MathF.Pow(color.G, 2.2f), MathF.Pow(color.B, 2.2f));
}
