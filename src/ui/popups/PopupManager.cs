using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.LiveOps;

namespace VortaRun.Game.UI;

/// <summary>Opens popups and keeps them in a stack of which only the top one is awake.</summary>
public static partial class PopupManager
{
    public const string NormalPopupPath = "Prefabs/Popups/Popup";
    public const string CharacterPopupPath = "Prefabs/Popups/CharacterPopup";
    public const string CharacterBigPopupPath = "Prefabs/Popups/CharacterBigPopup";
    public const string NoFundsPopupPath = "Prefabs/Popups/NoFundsPopup";
    public const string RestartEventRacePopupPath = "Prefabs/Popups/RestartEventRaceForGoldPopup";
    public const string TradeBlueprintsPath = "Prefabs/Popups/PopupTradeBlueprints";
    public const string DeliveryPath = "Prefabs/Popups/PopupDelivery";
    public const string NoNetPopupPath = "Prefabs/Popups/NoNetPopup";

    /// <summary>Where popups open; a smaller depth is nearer to the player.</summary>
    private static readonly Vector3 popupPosition = new(0, 0, -300);

    private static readonly PerRun<PseudoStack<Popup>> Stack = new(() => []);

    /// <summary>Raised whenever a popup comes or goes.</summary>
    public static GameEvent PopupUpdatedEvent { get; } = new();

    private static PseudoStack<Popup> stack => Stack.Value;

    public static void Init()
    {
        Popup.ClosedEvent.Remove(PopupClosed);
        Popup.ClosedEvent.Add(PopupClosed);
    }

    public static string GetPopupPath(PopupType type) => type switch
    {
        PopupType.Character => CharacterPopupPath,
        PopupType.CharacterBig => CharacterBigPopupPath,
        PopupType.NoFunds => NoFundsPopupPath,
        PopupType.RestartEventRace => RestartEventRacePopupPath,
        PopupType.TradeBlueprints => TradeBlueprintsPath,
        PopupType.Delivery => DeliveryPath,
        _ => NormalPopupPath,
    };

    /// <summary>Tells or asks the player something; the back key closes it.</summary>
    public static Popup Ask(Question question) => Fill(GetCleanPopup(), question);

    /// <summary>Lets one of the game's people speak, by the name of their portrait.</summary>
    public static CharacterPopup Say(string character, Question question, bool big = false)
    {
        var popup = Fill(big ? GetCleanBigCharPopup() : GetCleanCharPopup(), question);
        popup.SetPic(character);
        return popup;
    }

    public static Popup GetCleanPopup() => Spawn<Popup>(PopupType.Normal);

    public static CharacterPopup GetCleanCharPopup() => Spawn<CharacterPopup>(PopupType.Character);

    public static CharacterPopup GetCleanBigCharPopup() => Spawn<CharacterPopup>(PopupType.CharacterBig);

    public static Popup GetNoFundsPopup() => Spawn<Popup>(PopupType.NoFunds);

    public static RestartEventRacePopup GetRestartEventRacePopup() => Spawn<RestartEventRacePopup>(PopupType.RestartEventRace);

    public static Popup GetTradeBlueprintsPopup() => Spawn<Popup>(PopupType.TradeBlueprints);

    public static Popup GetDeliveryPopup() => Spawn<Popup>(PopupType.Delivery);

    /// <summary>Puts a popup on top and lets the one below sleep.</summary>
    public static void PushPopup(Popup popup)
    {
        PruneStack();
        if (stack.Count > 0)
        {
            stack[^1].SetActive(false);
        }
        popup.SetActive(true);
        stack.Push(popup);
        PopupUpdatedEvent.Fire();
    }

    public static void PopupClosed(Popup popup)
    {
        PruneStack();
        var wasTouched = stack.Count > 0;
        if (wasTouched)
        {
            if (stack[^1] != popup)
            {
                Log.Warning("Closing non-top popup");
            }
            stack.PopFirst(popup);
        }
        PruneStack();
        if (stack.Count > 0)
        {
            stack[^1].SetActive(true);
        }
        if (wasTouched)
        {
            PopupUpdatedEvent.Fire();
        }
    }

    /// <summary>Forgets popups on top that went with their scene.</summary>
    public static void PruneStack()
    {
        while (stack.Count > 0 && !stack[^1].IsAlive())
        {
            Log.Warning("Removing null popup from stack");
            stack.Pop();
        }
    }

    public static void BringToTop(Popup popup)
    {
        if (stack.Count > 0)
        {
            if (stack[^1] == popup && popup.IsAlive())
            {
                return;
            }
            if (stack[^1].IsAlive())
            {
                stack[^1].SetActive(false);
            }
        }
        if (stack.PopFirst(popup))
        {
            popup.SetActive(true);
        }
        stack.Push(popup);
    }

    /// <summary>Whether any popup is open; those that went with their scene don't count.</summary>
    public static bool HasActivePopups() => stack.Exists(popup => popup.IsAlive());

    /// <summary>Removes all popups without running anything they would do.</summary>
    public static void ClearAll()
    {
        foreach (var popup in stack.Where(popup => popup.IsAlive()))
        {
            popup.Object.Destroy();
        }
        stack.Clear();
    }

    public static bool CanShowPopups() => IMenu.Current.IsOpen;

    private static T Fill<T>(T popup, Question question)
        where T : Popup
    {
        popup.Init(question.OnClose);
        if (question.Title == "")
        {
            popup.HideLabel();
        }
        else
        {
            popup.SetLabel(question.Title);
        }
        if (question.BodyText is { } text)
        {
            popup.SetBodyExplicit(text);
        }
        else
        {
            popup.SetBody(question.Body, question.BodyParameters);
        }
        popup.SetButtons(question.Answers);
        return popup;
    }

    private static T Spawn<T>(PopupType type)
        where T : Popup => Spawn<T>(GetPopupPath(type));

    private static T Spawn<T>(string path)
        where T : Popup
    {
        var popup = CreationHelper.Spawn<T>(path, popupPosition)
            ?? throw new InvalidOperationException($"There is no popup of the kind {typeof(T).Name} at {path}");
        PushPopup(popup);
        return popup;
    }
}
