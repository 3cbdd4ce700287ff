using VortaRun.Engine;

namespace VortaRun.Game.RaceScene;

// What only a driven car shows: passing lights in its paint, fire, smoke, and the flash of the nitro.
public sealed partial class CarModel
{
    private const float StrongestReflection = 0.45f;
    private const float FullReflectionSpeed = 50;
    /// <summary>Slow enough for the eye to follow the lights at any speed.</summary>
    private const float PassingPerMph = 0.01f;

    private const float FlashTime = 0.2f;

    private static readonly string[] FlashingColors = ["_Color", "_SpecColor", "_DecalColor"];

    private CarEffects? effects;
    private float envTimer;

    /// <summary>Miles per hour, for the lights that pass by in the paint.</summary>
    public float envSpeed { get; set; }

    public bool isRace { get; private set; }

    public void SetForRace(int mapTier)
    {
        var passingLights = MapReflections.Find(mapTier);
        assembly.Paint.Set("_EnvSide", passingLights);
        assembly.Glass.SharedMaterial.Set("_EnvSide", passingLights);
        LightRearFlares();
        AddRimBlurs();
        effects = CarEffects.AddTo(bodyGroup, Transform, design);
        isRace = true;
    }

    public void EnableNitro()
    {
        AnimateForNitro();
        effects?.SetNitro(true);
    }

    public void DisableNitro() => effects?.SetNitro(false);

    public void PopExhausts() => effects?.Pop();

    /// <summary>Lets the driven tyres smoke while they spin.</summary>
    public void SetTyreSmoke(bool isOn) => effects?.SetTyreSmoke(isOn);

    /// <summary>The paint turns white for a moment.</summary>
    public void Flash()
    {
        Log.Info("Flash");
        foreach (var name in FlashingColors)
        {
            var paint = assembly.Paint;
            var before = paint.GetColor(name);
            Tweens.To(() => paint.GetColor(name), color => paint.Set(name, color), Color.White, FlashTime).OwnedBy(this);
            Tweens.To(() => paint.GetColor(name), color => paint.Set(name, color), before, FlashTime).After(FlashTime).OwnedBy(this);
        }
    }

    protected override void OnFrame()
    {
        if (!isRace)
        {
            return;
        }
        envTimer -= GameEngine.Time.FrameTime * envSpeed;
        var strength = Math.Clamp(envSpeed / FullReflectionSpeed, 0, 1) * StrongestReflection;
        ShowPassingLights(assembly.Paint, strength);
        ShowPassingLights(assembly.Glass.SharedMaterial, strength);
    }

    private void ShowPassingLights(Material material, float strength)
    {
        material.Set("_EnvTimer", envTimer * -PassingPerMph);
        material.Set("_EnvSidePow", strength);
    }
}
