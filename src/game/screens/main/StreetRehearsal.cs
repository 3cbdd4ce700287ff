using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>
/// Draws a small picture of a street behind the game's first loader, one kind of thing at a time: what a graphics driver meets for
/// the first time holds it up, and the first picture of the menu would have to wait for all of it together.
/// </summary>
public static class StreetRehearsal
{
    private const float ArrowPlace = 50;

    private static readonly PerRun<bool> WasHeld = new(() => false);

    /// <summary>First come the air and the glow of lamps alone, then the sky with the first things before it.</summary>
    private static readonly Shader?[] Kinds =
        [null, Shader.Solid, Shader.Building, Shader.Light, Shader.Road, Shader.CarPaint, Shader.CarGlass, Shader.Glow, Shader.Sprite];

    /// <summary>In a studio the same things are lit in another way.</summary>
    private static readonly Shader[] KindsInStudio = [Shader.Solid, Shader.Light, Shader.Road, Shader.CarPaint];

    public static IEnumerable<Action> Steps()
    {
        if (WasHeld.Value)
        {
            yield break;
        }
        WasHeld.Value = true;
        SceneObject stage = null!;
        yield return () => stage = Build();
        foreach (var kind in Kinds)
        {
            yield return () => Draw(stage, kind, isStudio: false, isWet: false);
            yield return () => Draw(stage, kind, isStudio: false, isWet: true);
        }
        foreach (var kind in KindsInStudio)
        {
            yield return () => Draw(stage, kind, isStudio: true, isWet: false);
            yield return () => Draw(stage, kind, isStudio: true, isWet: true);
        }
        yield return () => DrawInFullSize(stage);
        yield return () => End(stage);
    }

    private static SceneObject Build()
    {
        var stage = new SceneObject("Street rehearsal");
        stage.SetActive(false);
        var look = MapLook.ForTier(1);
        Trackside.AddArrows(new TrackBuilder(look).Build(finish: 0, stage.Transform), look, ArrowPlace);
        if (CarModel.Spawn(CarDesigns.Models.First()) is { } car)
        {
            car.Transform.SetParent(stage.Transform);
            car.Transform.LocalPosition = new Vector3(0, 0, 8);
        }
        var eye = new SceneObject("Eye", stage.Transform);
        eye.Transform.LocalPosition = new Vector3(0, 1, 0);
        SetPicture(eye.AddComponent(new Camera { LayerMask = Layers.Mask(Layers.Default), Enabled = false }), 80, 48);
        return stage;
    }

    private static void Draw(SceneObject stage, Shader? kind, bool isStudio, bool isWet)
    {
        foreach (var renderer in stage.GetComponentsInChildren<Renderer>(includeInactive: true))
        {
            renderer.Enabled = renderer.ShownMaterial.Shader == kind;
        }
        var surroundings = stage.GetComponentInChildren<SceneEnvironment>(includeInactive: true)!;
        (surroundings.HasBackdrop, surroundings.IsStudio, surroundings.Wetness) = (kind != null, isStudio, isWet ? 1 : 0);
        stage.SetActive(true);
        stage.GetComponentInChildren<Camera>()!.DrawNow();
        stage.SetActive(false);
    }

    /// <summary>The room for a large picture takes long to get, even for an empty one.</summary>
    private static void DrawInFullSize(SceneObject stage)
    {
        SetPicture(stage.GetComponentInChildren<Camera>(includeInactive: true)!, Screen.Width, Screen.Height);
        Draw(stage, kind: null, isStudio: false, isWet: true);
    }

    private static void End(SceneObject stage)
    {
        stage.GetComponentInChildren<Camera>(includeInactive: true)!.Target!.Dispose();
        stage.Destroy();
    }

    private static void SetPicture(Camera eye, int width, int height)
    {
        eye.Target?.Dispose();
        eye.Target = new RenderTexture(width, height);
    }
}
