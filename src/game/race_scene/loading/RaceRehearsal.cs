using System.Collections;
using System.Numerics;
using VortaRun.Engine;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Lets everything that a race may show be made ready behind the loader, so that no picture of the race has to wait for it.</summary>
internal static class RaceRehearsal
{
    private const string Figures = "0123456789.";
    private const string Gears = "123456";

    /// <summary>Letters are drawn for each quarter of a pixel at which they may stand.</summary>
    private const int LetterPlaces = 4;

    /// <summary>Between the cameras' places along the track.</summary>
    private const float FarSight = 180;

    /// <summary>The longest that the cars wait for their paint and the street for its windows.</summary>
    private const int FramesToWait = 20;

    /// <summary>A picture that stands still behind the loader would be seen all the same, so each frame makes only some of it ready.</summary>
    /// <param name="carsAreReady">Runs as soon as a picture of the cars on their street holds nothing up.</param>
    public static IEnumerator Run(RaceUI display, RaceControl.TrackVariant track, CarHolder[] cars, Action carsAreReady)
    {
        for (var frame = 0; frame < FramesToWait && !Texture.BegunAhead.IsEmpty; frame++)
        {
            yield return null;
        }
        // The street alone, from before the cars, and then each car from close behind it.
        yield return LookFrom(new Vector3(0, 1, track.worldCoordStart + 1));
        foreach (var car in cars)
        {
            yield return LookFrom(car.Transform.Position + new Vector3(0, 1, -7));
        }
        carsAreReady();
        yield return null;
        var sheet = new SceneObject("Rehearsal") { Layer = Layers.UI }.Transform;
        List<SceneObject> pages = [.. PicturesOf(display, sheet), .. LettersOf(display, sheet)];
        // What was in the way of all this has gone after the first round, and some of it with that.
        for (var round = 0; round < 2; round++)
        {
            foreach (var page in pages)
            {
                page.SetActive(true);
                display.camera.Rehearse();
                page.SetActive(false);
                yield return null;
            }
        }
        sheet.Object.Destroy();
        yield return DriveAlong(track);
    }

    private static IEnumerable<SceneObject> PicturesOf(RaceUI display, Transform sheet)
    {
        var (shift, nitro, clock) = (display.gearUp, display.nitroButton, display.clock);
        var lights = display.countdown.countGroups.Select(group => group.sprite).ToArray();
        yield return Show(sheet, [.. shift.pressedSprites, .. shift.releasedSprites]);
        yield return Show(sheet, [nitro.pressedSprite, nitro.inactiveSprite, clock.shiftDisplay.particles.Sprite!, .. lights]);
        yield return Show(sheet, shift.glowSprites, shift.glowUnderlay.Size);
        Sprite[] grown = [.. clock.shiftDisplay.Words.Select(word => word.Streaks), clock.perfectBurst.Sprite!, lights.Last()];
        foreach (var scale in new[] { 1, 1.4f, 2 })
        {
            yield return Show(sheet, grown, scale: scale);
        }
    }

    private static IEnumerable<SceneObject> LettersOf(RaceUI display, Transform sheet)
    {
        var clock = display.clock;
        (TextStyle Style, string Text)[] texts =
        [
            (display.timeDisplay.Style, Figures),
            (clock.speedDisplays[0].Style, Figures),
            (display.nitroClock.secondsDisplay.Style, Figures + " s"),
            (clock.gearDisplay.Style, Gears),
            .. clock.shiftDisplay.Words.Select(word => word.Word).Append(display.playerProgressBar.nameDisplay).Append(display.opponentProgressBar.nameDisplay)
                .Select(label => (label.Style, TextOf(label))),
        ];
        var pixel = 2 * display.camera.HalfHeight / Screen.Height;
        foreach (var (style, text) in texts)
        {
            var page = NewPage(sheet);
            for (var place = 0; place < LetterPlaces; place++)
            {
                var letters = new SceneObject("Letters", page.Transform) { Layer = page.Layer };
                letters.Transform.LocalPosition = new Vector3(place * pixel / LetterPlaces, 0, 0);
                letters.AddComponent(new TextRenderer { Text = text, Style = style });
            }
            yield return page;
        }
    }

    // What has not been shown yet has not been translated either.
    private static string TextOf(TextRenderer label) =>
        label.GetComponent<TMLocalizedLabel>() is { localizationId: { Length: > 0 } id } ? LocalizationManager.GetText(id) : label.Text;

    /// <summary>Looks along the road, at little beside it.</summary>
    private static IEnumerator LookFrom(Vector3 place)
    {
        var eye = new SceneObject("Rehearsal");
        eye.Transform.Position = place;
        eye.AddComponent(new Camera { LayerMask = Layers.Mask(Layers.Default), FieldOfView = 20, Enabled = false }).Rehearse();
        eye.Destroy();
        yield return null;
    }

    /// <summary>Looks at the whole track as a fast driver does, with all fire and smoke that a car can make.</summary>
    private static IEnumerator DriveAlong(RaceControl.TrackVariant track)
    {
        var eye = new SceneObject("Rehearsal");
        var camera = eye.AddComponent(new Camera { LayerMask = Layers.Mask(Layers.Default), Enabled = false });
        foreach (var (material, sprites) in CarGlows.All)
        {
            Show(eye.Transform, sprites, material: material).SetActive(true);
        }
        var surroundings = SceneEnvironment.Current;
        for (var z = track.worldCoordStart; z < track.worldCoordEnd + FarSight; z += FarSight)
        {
            eye.Transform.Position = new Vector3(0, 2, z);
            if (surroundings != null)
            {
                surroundings.SpeedBlur = z > track.worldCoordStart ? 1 : 0;
            }
            eye.SetActive(true);
            camera.Rehearse();
            eye.SetActive(false);
            yield return null;
        }
        eye.Destroy();
    }

    private static SceneObject Show(
        Transform sheet, IEnumerable<Sprite> sprites, Vector2? size = null, float scale = 1, Material? material = null)
    {
        var page = NewPage(sheet);
        foreach (var sprite in sprites)
        {
            var picture = new SceneObject("Picture", page.Transform) { Layer = page.Layer };
            picture.Transform.LocalScale = new Vector3(scale);
            picture.Transform.LocalPosition = new Vector3(0, 0, 5);
            var renderer = picture.AddComponent(new SpriteRenderer(sprite) { Size = size });
            if (material != null)
            {
                renderer.SharedMaterial = material;
            }
        }
        return page;
    }

    /// <summary>Nobody sees a page but the rehearsal that turns to it.</summary>
    private static SceneObject NewPage(Transform sheet)
    {
        var page = new SceneObject("Page", sheet) { Layer = sheet.Object.Layer };
        page.SetActive(false);
        return page;
    }
}
