using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>What rules may want of the player's screen: to show a pane, to start a race, to ask, to let somebody speak.</summary>
public interface IMenu
{
    private static readonly PerRun<IMenu> Live = new(() => new NoMenu());

    /// <summary>Whoever speaks to the player in this run; without a screen nobody listens.</summary>
    static IMenu Current
    {
        get => Live.Value;
        set => Live.Value = value;
    }

    /// <summary>Whether the menu is open and stays so: nothing is asked on the way into a race.</summary>
    bool IsOpen { get; }

    /// <summary>The pane that the player sees, if the menu is open.</summary>
    PaneType? CurrentPane { get; }

    /// <summary>Whether something waits for the player's answer already: a question, or a step within a pane.</summary>
    bool IsAsking { get; }

    /// <summary>Whether a screen is open with nothing in front of it.</summary>
    bool IsAtRest { get; }

    void Show(PaneType pane);

    /// <summary>Leads to where a currency is sold.</summary>
    void ShowShop(CurrencyType currency);

    /// <summary>Starts a race as if the player had chosen it.</summary>
    void GoRace(RaceData race);

    void Ask(Question question);

    /// <summary>Lets one of the game's people say something, by the name of their portrait.</summary>
    void Say(string character, Question question);

    /// <summary>A game without a screen.</summary>
    private sealed class NoMenu : IMenu
    {
        public bool IsOpen => false;

        public PaneType? CurrentPane => null;

        public bool IsAsking => false;

        public bool IsAtRest => false;

        public void Show(PaneType pane)
        {
        }

        public void ShowShop(CurrencyType currency)
        {
        }

        public void GoRace(RaceData race)
        {
        }

        public void Ask(Question question)
        {
        }

        public void Say(string character, Question question)
        {
        }
    }
}
