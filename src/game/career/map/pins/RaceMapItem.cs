using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The races of one kind as a place on the map; while it is selected, it bobs.</summary>
public class RaceMapItem(MapItemParts parts) : MapItem(parts)
{
    public const string PrefabPath = "Prefabs/MapItems/RaceMapItem";

    private const float BobHeight = 10;
    private const float BobSpeed = 3;

    private double startTime;
    private bool isBobbing;
    private bool isShownGray;
    private LoadingSpinner[]? spinners;

    /// <summary>The races that the item stands for; none for places that only lead on.</summary>
    public RaceGroup? raceGroup { get; private set; }

    public Vector3 initialPosition { get; private set; }

    /// <summary>The item keeps its colours whether or not it can be pressed.</summary>
    public bool manualGrayOut { get; private set; }

    public int tier { get; private set; }

    /// <summary>Tells that other players are met here; its parts turn until their ladder has arrived.</summary>
    public SceneObject? multiplayer { get; init; }

    public static RaceMapItem Create(Type type)
    {
        var item = CreationHelper.SpawnLocal<RaceMapItem>(PrefabPath, anchor: null)!;
        item.type = type;
        return item;
    }

    /// <summary>Shows a group of races at its place.</summary>
    public virtual void Setup(RaceGroup group)
    {
        Log.Info($"RaceMapItem setup for: {Object.Name}");
        raceGroup = group;
        tier = group.Tier;
        nameDisplay.Refresh(LocalizationManager.GetText(group.MapNameId) == "" ? group.CurrentRace.NameId! : group.MapNameId);
        Pin.Light = Palette.TierLight(tier);
        ShowPicture(group.MapPicId);
        SetPosition(group.mapPosition.X, group.mapPosition.Y);
        manualGrayOut = group.Variant == RaceVariant.Daily;
        Refresh();
        ToggleAnim(false);
    }

    public override void Refresh()
    {
        if (raceGroup != null)
        {
            SetClickable(raceGroup.CanRace());
        }
    }

    public override void SetPosition(float x, float y)
    {
        initialPosition = new Vector3(x, y, 0);
        Transform.LocalPosition = initialPosition;
    }

    public override void SetClickable(bool clickable)
    {
        base.SetClickable(clickable);
        if (!manualGrayOut)
        {
            ShowGray(!clickable);
        }
    }

    public override void SetGrayedOut(bool grayedOut)
    {
        base.SetGrayedOut(grayedOut);
        ShowGray(grayedOut);
    }

    public void ToggleAnim(bool active)
    {
        if (active && !isBobbing)
        {
            startTime = GameEngine.Time.Now;
        }
        isBobbing = active;
        Transform.LocalPosition = initialPosition;
        ShowState();
    }

    /// <summary>Shows whether other players are met here.</summary>
    public void SetMultiplayer()
    {
        var isOn = MultiplayerController.CanUseMultiplayer();
        multiplayer?.SetActive(isOn);
        foreach (var spinner in GetSpinners())
        {
            spinner.Object.SetActive(isOn);
        }
        CheckMultiplayerLoadStatus(tier);
    }

    /// <summary>Lets the marker rest when a tier's ladder has arrived.</summary>
    public void CheckMultiplayerLoadStatus(int tier)
    {
        if (tier > 0 && MultiplayerController.CanUseMultiplayer() && MultiplayerController.HasLadder(tier))
        {
            foreach (var spinner in GetSpinners())
            {
                spinner.Object.SetActive(false);
            }
        }
    }

    protected virtual void ShowPicture(string id)
    {
        Pin.Sign.Object.SetActive(id != "");
        Pin.Sign.Sprite = ArtFiles.Icon(GetIcon(type));
    }

    protected override void OnEnabled() => CheckMultiplayerLoadStatus(tier);

    protected override void OnFrame()
    {
        if (isBobbing)
        {
            var height = BobHeight * MathF.Sin(BobSpeed * (float)(GameEngine.Time.Now - startTime));
            Transform.LocalPosition = initialPosition + new Vector3(0, height, 0);
        }
    }

    private LoadingSpinner[] GetSpinners() =>
        spinners ??= multiplayer == null ? [] : [.. multiplayer.GetComponentsInChildren<LoadingSpinner>(includeInactive: true)];

    private void ShowGray(bool isGray)
    {
        Pin.Sign.Renderer.Material.Set("_GrayscaleFactor", isGray ? 1 : 0);
        isShownGray = isGray;
        ShowState();
    }

    private void ShowState() => Pin.State = isBobbing ? PinState.Selected : isShownGray ? PinState.Finished : PinState.Normal;
}
