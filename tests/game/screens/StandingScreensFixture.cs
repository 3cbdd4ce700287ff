using VortaRun.Engine;

namespace VortaRun.Game.Tests;

/// <summary>The screens that belong to no single feature, with their buttons found by what they do.</summary>
public abstract class StandingScreensFixture : CareerScreensFixture
{
    protected static MainPane Main => (MainPane)Menu.mainPane!;

    protected static void GoBack()
    {
        if (TopPopup != null)
        {
            Hand.Hold(Key.Escape);
            Seconds(0.5f);
        }
        Hand.Hold(Key.Escape);
        Seconds(1.3f);
    }

    /// <summary>Writes with the keys and confirms.</summary>
    protected static void Type(string text)
    {
        Input.Feed(new InputSnapshot { Text = text });
        Frames(1);
        Input.Feed(new InputSnapshot { PressedKeys = new KeySet(Key.Enter) });
        Frames(1);
        Input.Feed(new InputSnapshot());
        Frames(3);
    }
}
