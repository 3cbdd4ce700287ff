using VortaRun.Simulation;

namespace VortaRun.Game.RaceSim;

/// <summary>The complete set-up of one car for one race or one calculation.</summary>
public sealed class CarParams
{
    public const int RandomColorId = -1;
    public const string RandomDecalId = "random";

    public string id = "1";
    public CarData? carData;
    public UpgradeVals upgradeLevels;
    public SubPartGroup subPartGroup = new();
    public int colorId = RandomColorId;
    public string? decalId = DecalData.NoneId;
    public int decalColorId;
    public int neonColorId;
    public string? partGroupId;
    public bool isBoosted;
    public int powerMultPercent = 100;
    public int baseEngineMultPercent = 100;
}
