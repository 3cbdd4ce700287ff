using Extensions.Printables;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Gives the back key to whatever opened last.</summary>
public static class EscapeButtonHandler
{
    private static readonly PerRun<List<IEscapeBackable>> Open = new(() => []);

    private static readonly PerRun<bool> Blocked = new(() => false);

    /// <summary>All that is open and can be closed with the key, the newest at the end.</summary>
    public static IReadOnlyList<IEscapeBackable> backStack => Open.Value;

    /// <summary>While set, the key does nothing.</summary>
    public static ref bool IsBlocked => ref Blocked.Value;

    public static void Init()
    {
        EscapeButtonListener.Create();
        EscapeButtonListener.EscapeEvent.Remove(EscapePressed);
        EscapeButtonListener.EscapeEvent.Add(EscapePressed);
    }

    public static void Register(IEscapeBackable item)
    {
        Log.Info($"try Register: {item}");
        ForgetLost();
        if (!Open.Value.Contains(item))
        {
            Open.Value.Add(item);
            Log.Info($"Register: {item}");
        }
    }

    /// <summary>Whether the key would go to this one.</summary>
    public static bool IsNext(IEscapeBackable item) => !IsBlocked && Open.Value is [.., var last] && last == item;

    public static void Deregister(IEscapeBackable item) => Open.Value.Remove(item);

    public static void EscapePressed()
    {
        ForgetLost();
        var index = Open.Value.FindLastIndex(CanClose);
        if (index >= 0 && !IsBlocked)
        {
            var item = Open.Value[index];
            Log.Info($"EscapePressed for index: {index} for name: {item}");
            item.EscapeButtonAction();
        }
    }

    public static void Clear() => Open.Value.Clear();

    public static void DebugPrint() => Log.Info($"[EscapeHandler] State: {Open.Value.ToPrintableString()}");

    /// <summary>An advertisement holds everything else, from the moment it is asked for.</summary>
    private static bool CanClose(IEscapeBackable item) => !MenuInput.IsHeldByAd || item is AdDialog or ServiceDialog;

    /// <summary>What went with its scene can't be closed any more.</summary>
    private static void ForgetLost() => Open.Value.RemoveAll(static item => item is Component component && !component.IsAlive());
}
