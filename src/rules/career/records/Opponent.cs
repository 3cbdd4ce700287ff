using VortaRun.Services;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>The racer that the player meets: a car, how strong it is tuned, and how it looks in this race.</summary>
public sealed class Opponent
{
    /// <summary>The rating that the car is calibrated to; 0 for no calibration.</summary>
    public int rating;

    public CarParams? carParams;
    public int baseEngineMultPercent = 100;
    public string name = "";

    [field: NonSerialized]
    public CarColorPreset? CurrentColor { get; set; }

    [field: NonSerialized]
    public string? CurrentDecal { get; set; }

    [field: NonSerialized]
    public string? CurrentName { get; set; }

    /// <summary>The player whose recorded drive this is.</summary>
    [field: NonSerialized]
    public GameServicesUserProfile? MpProfile { get; set; }

    /// <summary>The car is driven by recorded inputs instead of by rules.</summary>
    [field: NonSerialized]
    public bool UseReplay { get; set; }

    [field: NonSerialized]
    public CarInputFrame[]? ReplayInputFrames { get; set; }

    /// <summary>The name from the content, or else the one drawn for this race.</summary>
    public string? Name => string.IsNullOrEmpty(name) ? CurrentName : name;

    public void RefreshColor() => CurrentColor = carParams!.GetColor();

    public void RefreshDecal() => CurrentDecal = carParams!.GetDecalId();

    public void RefreshName() => CurrentName = GameData.instance.opponentNames.GetRandom();

    /// <summary>The car to race against, tuned to the opponent's rating.</summary>
    public CarParams GetCarParams()
    {
        var car = carParams!.Clone();
        car.decalId = CurrentDecal;
        car.baseEngineMultPercent = baseEngineMultPercent;
        car.powerMultPercent = GetPowerMultiplierPercent(car);
        car.Refresh();
        return car;
    }

    public int GetPowerMultiplierPercent() => GetPowerMultiplierPercent(carParams!);

    public int GetPowerMultiplierPercent(CarParams car) =>
        rating <= 0 || UseReplay ? 100 : GameUtils.GetPowerMultiplierPercent(car.Rating, rating);

    public CarEngineParams GetEngineParams() => carParams!.GetEngineParams(GetPowerMultiplierPercent(), baseEngineMultPercent);

    public CarDescriptor GetCarDescriptor()
    {
        var descriptor = carParams!.GetDescriptor();
        descriptor.decalId = CurrentDecal;
        return descriptor;
    }

    public void SetNeonColorInDescriptor(int colorId) => carParams!.neonColorId = colorId;

    public Opponent Clone()
    {
        var copy = (Opponent)MemberwiseClone();
        copy.carParams = carParams?.Clone();
        return copy;
    }

    public override string ToString() =>
        $"[Opponent: rating={rating}, carParams={carParams}, baseEngineMultiplier={baseEngineMultPercent}, " +
        $"currentColor={CurrentColor}, currentDecal={CurrentDecal}, currentName={CurrentName}]";
}
