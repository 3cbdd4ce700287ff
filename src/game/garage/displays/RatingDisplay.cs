using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>A car's rating; when it is about to change, the new one stands beside the old.</summary>
public sealed class RatingDisplay : Component
{
    private const float GrowTime = 0.2f;
    private const float CountTime = 0.3f;
    private const float Grown = 1.3f;

    /// <summary>What the number means, where that is said.</summary>
    public Label? label;

    public required Label display;
    public Label? toDisplay;

    /// <summary>Lies behind the number and lights up while it counts.</summary>
    public SpriteRenderer? underlay;

    /// <summary>The part that grows while the number counts.</summary>
    public required Transform displayGroup;

    public Color litColor = Palette.Act;

    /// <summary>Holds the new number.</summary>
    public SceneObject? upgradeGroup;

    private Sequence? seq;

    public void Set(int rating)
    {
        upgradeGroup?.SetActive(false);
        display.Text = $"{rating}";
    }

    public void Set(int oldRating, int newRating)
    {
        Set(oldRating);
        if (newRating != oldRating)
        {
            ShowNext(newRating);
        }
    }

    /// <summary>Counts up to a new rating.</summary>
    public void SetAnimated(int from, int to)
    {
        upgradeGroup?.SetActive(false);
        Count(from, to);
    }

    /// <summary>Counts up and shows what the next step would bring.</summary>
    public void SetAnimated(int from, int to, int newRating)
    {
        ShowNext(newRating);
        Count(from, to);
    }

    private void ShowNext(int rating)
    {
        upgradeGroup?.SetActive(true);
        if (toDisplay != null)
        {
            toDisplay.Text = $"{rating}";
        }
    }

    private void Count(int from, int to)
    {
        seq?.Kill();
        display.Text = $"{from}";
        seq = Tweens.Sequence();
        seq.Append(displayGroup.ScaleTo(Grown, GrowTime));
        seq.Join(Tweens.Run(from, to, CountTime, value => display.Text = $"{MathF.Round(value)}").OwnedBy(this));
        Light(litColor);
        seq.AppendWait(CountTime);
        seq.Append(displayGroup.ScaleTo(1, GrowTime));
        Light(Color.White);

        void Light(Color color)
        {
            if (underlay != null)
            {
                seq.Join(underlay.ColorTo(color, GrowTime));
            }
        }
    }
}
