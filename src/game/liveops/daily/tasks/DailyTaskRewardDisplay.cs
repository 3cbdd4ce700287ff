/*
 * Shows one reward as a picture above a coloured text; Create builds the display empty, and each
 * call of Set fills it from another reward, so one display serves whichever task is chosen.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>One of the rewards of the task that the player looks at.</summary>
public sealed class DailyTaskRewardDisplay : Component
{
    private const float PictureSize = 132;

    private Element? currentPic;

    public required Stack root { get; init; }

    public required Label label { get; init; }

    public required Pile picSlot { get; init; }

    public static DailyTaskRewardDisplay Create()
    {
        var slot = Ui.Over().Sized(PictureSize, PictureSize);
        var words = Ui.Text("", TextStyles.Won.Sized(38));
        var root = Ui.Column(0, slot, words).Aligned(0.5f);
        return root.Object.AddComponent(new DailyTaskRewardDisplay { root = root, label = words, picSlot = slot });
    }

    public void Set(DailyTaskData.Reward reward)
    {
        // The old picture has to go first, or the new one would join it in the slot; on the first
        // call there is none.
        currentPic?.Object.Destroy();
        var prize = reward.ToPrize();
        currentPic = PrizePicture.Of(prize, PictureSize);
        picSlot.Add(currentPic);
        label.Text = PrizeText.Of(prize);
        label.Color = PrizeSign.Of(prize).Color;
    }
}
