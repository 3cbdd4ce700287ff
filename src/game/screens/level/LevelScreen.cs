using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the panel that celebrates a new level.</summary>
internal static class LevelScreen
{
    private const float Height = 60;

    /// <summary>Half the height of the band through which the numbers roll.</summary>
    private const float HalfBand = 84;

    public static PopupLevel Build()
    {
        var root = new SceneObject("LevelPanel");
        PopupFrame.AddBackdrop(root).Transform.LocalPosition = new Vector3(0, 0, 4);
        var glow = Put(Ui.Picture(DrawRays(), 620, 620), Height);
        Put(Ui.Picture(Art.Glow(Palette.Level), 560, 560), Height);
        Put(Ui.Picture(Art.Plate(260, Palette.Panel, Palette.Level, 5), 260, 260), Height);
        Put(Ui.Icon("xp", 44, Palette.Level), Height + 84);
        Put(Ui.Text("", TextStyles.Title.Sized(52)).Localized("levelUp_linkName"), Height + 220);
        var number = TextStyles.Hero.Centered();
        var (oldLevel, newLevel) = (Ui.Text("", number), Ui.Text("", number));
        Put(oldLevel, Height, "old");
        var label = Put(newLevel, Height, "new");
        var reward = Ui.Text("", TextStyles.Won.In(Palette.Gold));
        Put(Ui.Row(12, Ui.Icon("gold", 44, Palette.Gold), reward), Height - 178);
        var (share, collect) = (Ui.Button(ButtonColor.Grey, "", "share").Saying("ui_share"), Ui.Button(ButtonColor.Orange, "").Saying("ui_collect").LeadingOn());
        var buttons = Put(Ui.Row(20, share.Sized(280, 78), collect.Sized(280, 78)), -230);
        var panel = root.AddComponent(new PopupLevel
        {
            glow = glow,
            levelLabel = label,
            oldLevelDisplay = oldLevel,
            newLevelDisplay = newLevel,
            rewardDisplay = reward,
            topCutoffPoint = Mark(HalfBand),
            botCutoffPoint = Mark(-HalfBand),
            buttonGroup = buttons,
            animation = root.AddComponent<ClipPlayer>(),
        });
        panel.animation.Add(CreateClip());
        share.Calls(panel.ShareAction);
        collect.Calls(panel.CollectRewardAction);
        root.SetActive(false);
        return panel;

        Transform Put(Element part, float y, string? name = null)
        {
            PopupFrame.Put(part, root.Transform, new Vector3(0, y, 0));
            part.Object.Name = name ?? part.Object.Name;
            return part.Transform;
        }

        Transform Mark(float y)
        {
            var mark = new SceneObject("mark", root.Transform).Transform;
            mark.LocalPosition = new Vector3(0, Height + y, 0);
            return mark;
        }
    }

    /// <summary>The old number rolls up and away, the new one takes its place.</summary>
    private static AnimationClip CreateClip()
    {
        const float Way = 2.2f * HalfBand;
        return new AnimationClip("level up", 1.6f)
            .Position("old", VectorCurve.Smooth((0.5f, At(0)), (1, At(Way))))
            .Position("new", VectorCurve.Smooth((0.5f, At(-Way)), (1, At(6)), (1.15f, At(0))))
            .Call(0, nameof(PopupLevel.PlaySound3))
            .Call(1, nameof(PopupLevel.PlaySound1))
            .Call(1.15f, nameof(PopupLevel.StartMovingLevelUp))
            .Call(1.3f, nameof(PopupLevel.PlaySound2))
            .Call(1.5f, nameof(PopupLevel.AnimEnded));

        static Vector3 At(float y) => new(0, Height + y, 0);
    }

    /// <summary>Beams of light all round.</summary>
    private static Sprite DrawRays() => Art.Drawing("rays", 620, 620, () =>
    {
        var beams = string.Concat(Enumerable.Range(0, 12).Select(beam => $"""<path transform="rotate({beam * 30})" d="M-9 -120L-34 -300H34L9 -120Z"/>"""));
        return $"""
            <defs><radialGradient id="b" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="305"><stop offset=".35" stop-color="{Art.Hex(Palette.Level)}" stop-opacity=".4"/>
              <stop offset="1" stop-color="{Art.Hex(Palette.Level)}" stop-opacity="0"/></radialGradient></defs>
            <g transform="translate(310 310)" fill="url(#b)">{beams}</g>
            """;
    });
}
