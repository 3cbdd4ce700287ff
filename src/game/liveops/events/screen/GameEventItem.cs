/*
 * Shows one event as a card with picture, name, description, countdown and a mark for waiting
 * rewards. Create builds it empty, SetupEvent fills it and can be called again to refresh it, and
 * a press passes the shown event to the pane, which opens its details.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The card of one live event, which opens it.</summary>
public sealed class GameEventItem : Component
{
    private const float PictureSize = 200;

    private readonly GameEventsPane control;

    /// <summary>
    /// Private, so that cards come from Create, which also connects the press.
    /// </summary>
    private GameEventItem(GameEventsPane control) => this.control = control;

    public required Pressable card { get; init; }

    public required Pile pic { get; init; }

    public required Label label { get; init; }

    public required Label description { get; init; }

    public required LocalizedTimerDisplay timer { get; init; }

    /// <summary>Says that a reward waits.</summary>
    public required Picture mark { get; init; }

    /// <summary>
    /// The event whose picture and texts are on the card; null until the first SetupEvent.
    /// </summary>
    public ActiveGameEvent? shown { get; private set; }

    public static GameEventItem Create(GameEventsPane control)
    {
        // Higher than the picture by 80, so 280 in all.
        var slot = Ui.Over().Sized(Length.Fill, PictureSize + 80);
        var name = Ui.Text("", TextStyles.Title.Centered().Cut()).Wide(Length.Fill);
        var words = Ui.Text("", TextStyles.Body.Sized(24).Centered()).Wide(Length.Fill);
        var clock = DailyFrame.Countdown("liveops_timer", out var timer);
        var mark = Ui.Dot(44).At(Anchor.UpperRight, 8, 8).Hidden();
        var card = Ui.Pressable(
            Ui.Surface(Art.Surface("event", 12, Color.Hex("1C2630F2"), Color.Hex("0C1116F2"), 0.2f)),
            Ui.Column(8, slot, name, Ui.Over(words).Sized(Length.Fill, Length.Fill), clock)
                .Aligned(0.5f).Padded(new Insets(20, 20, 20, 24)).Sized(Length.Fill, Length.Fill),
            mark).Sized(Length.Fill, Length.Fill);
        var item = card.Object.AddComponent(new GameEventItem(control)
        {
            card = card,
            pic = slot,
            label = name,
            description = words,
            timer = timer,
            mark = mark,
        });
        // Connected only now, because the action belongs to the item, which itself needs the
        // finished card.
        card.Calls(item.PressedAction);
        return item;
    }

    public void SetupEvent(ActiveGameEvent gameEvent)
    {
        // The picture and texts are built only for another event; the mark and the timer below are
        // set on every call, as they change while the event stays the same.
        if (shown != gameEvent)
        {
            shown = gameEvent;
            // Without this the new picture would lie on top of the old one.
            pic.Clear();
            pic.Add(GameEventLook.CreatePicture(gameEvent, PictureSize));
            // The texts name the event's default race set, whichever set the details may be
            // showing.
            var tier = $"{gameEvent.GetDefaultRaceSetId()}";
            label.Text = LocalizationManager.GetText(LocalizationHelper.GetEventNameOnPin(gameEvent.eventId), tier);
            description.Text = LocalizationManager.GetText(LocalizationHelper.GetEventDescId(gameEvent.eventId), tier);
        }
        mark.Object.SetActive(gameEvent.HasAnyRewardsToClaim);
        timer.ShowTimeOf(gameEvent);
    }

    private void PressedAction()
    {
        // The pattern also fails for null, so a card that is still empty and an event that is only
        // scheduled both ignore the press.
        if (shown is { IsScheduled: false })
        {
            control.ShowDetailsForEvent(shown);
        }
    }
}
