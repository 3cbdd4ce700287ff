/*
 * Gives tests a menu scene in which plain panes stand in most of the slots, so that navigation can
 * be checked without the game's own screens. The constructor registers the scene, starts the
 * managers and calls OpenMenu, which loads the scene; BuildMenu then fills it and lists its panes
 * for Pane to look up. Tests act by feeding input snapshots and running frames, since a snapshot
 * has an effect only once a frame reads it. TestPane records what the menu asks of it, and can
 * refuse to hide or throw at a chosen step.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Tests;

/// <summary>The menu scene with a few plain panes, pressed through the real input.</summary>
public abstract class MenuFixture : GameFixture
{
    private readonly List<TestPane> panes = [];

    protected MenuFixture()
    {
        UiResources.Register(Path.Combine(AppContext.BaseDirectory, "assets"));
        GameEngine.Scenes.Register(new Scene(SceneNames.Menu, BuildMenu));
        StartManagers();
        OpenMenu();
    }

    protected static MenuControl Menu => MenuControl.instance!;

    protected string Stack => string.Join(' ', Menu.paneStack.Select(pane => pane.type));

    protected void OpenMenu()
    {
        // Emptied before the load, because BuildMenu adds the new panes to this list. Left in, an
        // old pane would come first and Pane would return it instead of its successor.
        panes.Clear();
        GameEngine.Scenes.Load(SceneNames.Menu);
        Seconds(2);
        // Drops what the start-up and the load have logged, so that a test finds only the lines
        // that follow.
        LogLines.Clear();
    }

    /// <summary>
    /// Finds only panes made by Add. For another type, such as Gallery, the result is null despite
    /// the signature, and the test fails where it first uses it.
    /// </summary>
    protected TestPane Pane(PaneType type) => panes.Find(pane => pane.type == type)!;

    /// <summary>Where an object is on the screen.</summary>
    protected static Vector2 PointOf(Component item)
    {
        var point = Menu.mainCam!.WorldToScreen(item.Transform.Position);
        return new Vector2(point.X, point.Y);
    }

    /// <summary>
    /// Leaves the pointer down after the given frames, so a test can hold or drag before it calls
    /// Release.
    /// </summary>
    protected static void Press(Vector2 point, int frames = 1)
    {
        Input.Feed(new InputSnapshot { Pointer = point, IsPointerDown = true });
        Frames(frames);
    }

    protected static void Release(Vector2 point)
    {
        Input.Feed(new InputSnapshot { Pointer = point });
        Frames(1);
    }

    protected static void Tap(Component item)
    {
        // Worked out once, so that press and release hit the same point even if the item moves in
        // the frame between them.
        var point = PointOf(item);
        Press(point);
        Release(point);
    }

    protected static void PressBackKey()
    {
        Input.Feed(new InputSnapshot { HeldKeys = new KeySet(Key.Escape) });
        Frames(1);
        // The empty snapshot lets go of the key, so that a second call counts as a new press and
        // not as one long hold.
        Input.Feed(new InputSnapshot());
        Frames(1);
    }

    /// <summary>A button of a popup, by the id of its text.</summary>
    protected static PopupButton ButtonOf(Popup popup, string labelId) =>
        popup.buttons.Find(button => popup.buttonParams[button.buttonIndex].labelId == labelId)!;

    /// <summary>The popup that the player sees.</summary>
    protected static Popup TopPopup => SceneObject.FindFirst<Popup>()!;

    protected void SetInputEnabled(bool isEnabled) => MenuControl.InputSuppressed = !isEnabled;

    private void BuildMenu()
    {
        var menu = MenuScene.Build();
        // The game's own panes make room for plain ones.
        foreach (var pane in SceneObject.FindAll<Pane>(includeInactive: true).ToArray())
        {
            pane.Object.SetActive(false);
        }
        menu.initialNameWindow = null;
        menu.mainPane = Add(PaneType.Main);
        // The real garage gives its place to a pane that needs no cars.
        menu.garagePane!.type = PaneType.Gallery;
        // Takes over the type that the real garage has just given up, so Pane(PaneType.Garage)
        // finds this plain pane although it sits in the profile's slot.
        menu.profilePane = Add(PaneType.Garage);
        menu.mapPane = Add(PaneType.RaceMap);
        menu.optionsPane = Add(PaneType.Options);
        menu.resultsPane = Add(PaneType.Results);
        menu.minigamePane = Add(PaneType.Minigame);
        // Not a TestPane and not made by Add, so Pane cannot find it; tests reach it through the
        // menu's field.
        menu.specialRacesWindow = new SceneObject("special races")
            .AddComponent(new SpecialRacesPane { type = PaneType.SpecialRacesPane, sponsoredRace = SponsoredRaceWindow.Build() });
    }

    /// <summary>
    /// Puts the pane on its object last, when its type, times and button are already set. At 60
    /// frames a second, showing takes 12 frames and hiding 6.
    /// </summary>
    private TestPane Add(PaneType type)
    {
        var item = new SceneObject($"{type}");
        var pane = new TestPane { type = type, showTime = 0.2f, hideTime = 0.1f };
        pane.Button = new SceneObject("button", item.Transform).AddComponent<MenuButton>();
        // Gives the button an area that the pointer can hit.
        pane.Button.Object.AddComponent(new BoxCollider { Size = new Vector3(200, 80, 1) });
        pane.Button.control = pane;
        pane.Button.methodToCall = nameof(TestPane.Count);
        panes.Add(pane);
        return item.AddComponent(pane);
    }
}

/// <summary>A pane with one button that counts how often it acted.</summary>
public sealed class TestPane : Pane
{
    public MenuButton Button { get; set; } = null!;

    public int Presses { get; private set; }

    public int InitCount { get; private set; }

    /// <summary>
    /// Makes CanHide answer no, which keeps the pane from agreeing to close.
    /// </summary>
    public bool Refuses { get; set; }

    public bool WasAskedToPrepare { get; private set; }

    /// <summary>What the pane does in this step fails.</summary>
    public string? FailingStep { get; set; }

    public override void Init()
    {
        base.Init();
        InitCount++;
    }

    public override void WillShow()
    {
        // Runs before the base method, so a failing step leaves the base's work undone.
        Try(nameof(WillShow));
        base.WillShow();
    }

    public override void StartShow() => Try(nameof(StartShow));

    public override void ShowFinished() => Try(nameof(ShowFinished));

    public override bool CanHide()
    {
        Try(nameof(CanHide));
        return !Refuses;
    }

    public override void PrepareToHide()
    {
        Try(nameof(PrepareToHide));
        // Reached only if the step did not fail, and never set back to false.
        WasAskedToPrepare = true;
    }

    public override void WillHide() => Try(nameof(WillHide));

    public override void StartHide() => Try(nameof(StartHide));

    public override void HideFinished() => Try(nameof(HideFinished));

    public void Count() => Presses++;

    public void GoToGarage() => MenuControl.instance!.ShowGarage();

    /// <summary>
    /// Throws when the step's name equals FailingStep: with "StartHide" there, StartHide throws and
    /// the other steps pass. Null matches no step. Init does not come through here, so it cannot be
    /// made to fail this way.
    /// </summary>
    private void Try(string step)
    {
        if (step == FailingStep)
        {
            throw new InvalidOperationException($"{step} fails");
        }
    }
}
