using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Asks whether the player likes the game; whoever does is led to the store.</summary>
public class RaterWindow : Window, IEscapeBackable
{
    /// <summary>The question with its answers.</summary>
    public required Element mainGroup { get; init; }

    public required Element thanksGroup { get; init; }

    public override void Show()
    {
        base.Show();
        ShowGroup(mainGroup);
    }

    public void NoAction()
    {
        Rater.Instance.RateLater();
        Hide();
    }

    public virtual void LowAction()
    {
        Rater.Instance.RateLow();
        ShowGroup(thanksGroup);
    }

    public void HighAction()
    {
        Rater.Instance.RateHigh();
        ShowGroup(thanksGroup);
    }

    public void ThanksAction() => Hide();

    public void EscapeButtonAction()
    {
        if (thanksGroup.Object.IsActive)
        {
            ThanksAction();
        }
        else
        {
            NoAction();
        }
    }

    protected virtual void ShowGroup(Element group)
    {
        mainGroup.Object.SetActive(group == mainGroup);
        thanksGroup.Object.SetActive(group == thanksGroup);
    }
}
