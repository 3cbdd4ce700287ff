/*
 * Gathers everything in the menu that can be opened and pairs it with an action to open it, one to
 * close it and a name for messages. The entries come from the live scene, from methods found by
 * reflection and from the registered resource paths, so a menu must be open when FindAll is
 * called. Nothing is opened while gathering; the caller runs the actions later, and some of them
 * may throw.
 */
using System.Numerics;
using System.Reflection;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.UI.Tests;

/// <summary>Something of the menu that opens and closes. All that exist are found by themselves, later ones too.</summary>
internal sealed record Openable(string Name, Action Open, Action Close)
{
    /// <summary>
    /// Spreading runs the lazy searches to their end here, so screens opened later can't disturb
    /// them.
    /// </summary>
    public static IReadOnlyList<Openable> FindAll() => [.. Panes(), .. Ways(), .. Windows(), .. Popups(), .. Templates(), QuitQuestion(), Level()];

    private static MenuControl Menu => MenuControl.instance!;

    /// <summary>
    /// Main is left out because it is where closing leads back to. Panes that share a type give one
    /// entry, since ShowPane goes by type.
    /// </summary>
    private static IEnumerable<Openable> Panes() => SceneObject.FindAll<Pane>(includeInactive: true)
        .Where(pane => pane.type != PaneType.Main)
        .Select(pane => pane.type).Distinct()
        .Select(type => new Openable($"pane {type}", () => Menu.ShowPane(type, canBackToPrevious: true), () => Menu.GoBackTo(PaneType.Main)));

    /// <summary>The menu's own ways into screens, which give them what they need to know.</summary>
    private static IEnumerable<Openable> Ways() => typeof(MenuControl).GetMethods()
        .Where(method => method.Name.StartsWith("Show") && method.GetParameters().Length > 0)
        .Select(method => new Openable(method.ToString()!, () => Call(method, Menu), static () => { }));

    /// <summary>
    /// Closed windows have to be included, or hardly anything would be found before the first one
    /// is shown.
    /// </summary>
    private static IEnumerable<Openable> Windows() => SceneObject.FindAll<Window>(includeInactive: true)
        .Select(window => new Openable($"{window.GetType().Name} {window.Object.Name}", window.Show, window.Hide));

    /// <summary>Every ready-made popup, filled with whatever its parameters allow.</summary>
    private static IEnumerable<Openable> Popups() => typeof(PopupManager).GetMethods(BindingFlags.Public | BindingFlags.Static)
        .Where(method => method.Name.StartsWith("Create"))
        .Select(method => new Openable(method.ToString()!, () => Call(method, null), CloseTopPopup));

    private static IEnumerable<Openable> Templates() => GameEngine.Resources.RegisteredPaths
        .Where(path => path.StartsWith("Prefabs/") && path.Contains("Popup") && !path.Contains("Button")).ToArray()
        .Select(path => new Openable(path, () => OpenTemplate(path), CloseTopPopup));

    /// <summary>
    /// Opening looks the menu up when it runs, while closing is bound to the menu present at the
    /// time of gathering.
    /// </summary>
    private static Openable QuitQuestion() =>
        new("quit question", () => Menu.quitConfirmPopup!.SetActive(true), Menu.QuitCancelledAction);

    private static Openable Level() =>
        new("new level", () => Menu.levelPopup!.Show(2, new PlayerLevelData { reward = 5 }, null), () => Menu.levelPopup!.Close());

    /// <summary>
    /// Passes one made-up value for each parameter, in order. What the called method throws arrives
    /// wrapped in a TargetInvocationException.
    /// </summary>
    private static void Call(MethodInfo method, object? owner) =>
        method.Invoke(owner, [.. method.GetParameters().Select(Anything)]);

    private static void OpenTemplate(string path)
    {
        // Asking for a plain Component lets any template through. One that has no Popup on its top
        // object is destroyed at once, so that it doesn't count as left behind.
        var item = CreationHelper.Spawn<Component>(path, Vector3.Zero)!.Object;
        if (item.GetComponent<Popup>() is { } popup)
        {
            // No Create method is involved here, so the popup is initialised and pushed by hand.
            popup.Init(null);
            PopupManager.PushPopup(popup);
        }
        else
        {
            item.Destroy();
        }
    }

    private static void CloseTopPopup() => SceneObject.FindFirst<Popup>()?.CloseAction();

    /// <summary>
    /// The order of the cases matters: int and Reward are value types and would otherwise get their
    /// defaults, and a string would become null. Other value types get their default, such as
    /// false, and classes with a public parameterless constructor a new instance. The rest,
    /// delegates among them, are null.
    /// </summary>
    private static object? Anything(ParameterInfo parameter) => parameter.ParameterType switch
    {
        var type when type == typeof(string) => "popup_ok",
        var type when type == typeof(int) => 1,
        var type when type == typeof(Reward) => Reward.WithPremium(5),
        { IsValueType: true } type => Activator.CreateInstance(type),
        { IsClass: true } type when type.GetConstructor([]) != null => Activator.CreateInstance(type),
        _ => null,
    };
}
