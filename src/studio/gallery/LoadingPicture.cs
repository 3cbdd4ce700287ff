using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Studio;

/// <summary>The street behind the loader's name; its PNG, made smaller, is the asset backdrops/loading.jpg.</summary>
internal static class LoadingPicture
{
    private const int CityTier = 5;

    public static void Show()
    {
        TrackSheet.OpenRoad(CityTier);
        var car = CarSheet.Place("58", new Vector3(-1.5f, 0, 131));
        car.Transform.LocalEulerAngles = new Vector3(0, 188, 0);
        var camera = new SceneObject("Camera").AddComponent(new Camera { FieldOfView = 48 });
        camera.Transform.Position = new Vector3(0.2f, 1.15f, 121);
        camera.Transform.LookAt(new Vector3(0.3f, 1.75f, 140));
    }
}
