/*
 * Assembles two panels in code and hands their working pieces to the caller. Build makes the list
 * around a SubPartPicker and returns, through Parts, the buttons that it leaves without an action;
 * it connects only the close button. BuildPrompt makes the question with the old card beside the
 * new one, and both its buttons call the SubPartReplacePrompt. Depth is set with z, where a
 * smaller value lies nearer to the player.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the list from which a part is chosen for a socket, and the question before one is replaced.</summary>
internal static class PartPicker
{
    private const float InFront = -20;

    public static Pile Build(float width, out Parts parts)
    {
        var cards = Ui.Row(16).Padded((6, 0));
        var list = Ui.ScrollSideways(cards).Sized(Length.Fill, 228);
        var nothing = Ui.Text("", TextStyles.Body).Localized("subparts_none");
        var install = Ui.Button(ButtonColor.Green, "").Saying("ui_install").Sized(260, 72);
        var remove = Ui.Button(ButtonColor.Grey, "").Sized(300, 72);
        var close = Ui.IconButton("close").At(Anchor.UpperRight, -4, -4);
        var merge = Ui.Button(ButtonColor.Grey, "", "merge").Saying("subparts_merge_button").Sized(200, 56).At(Anchor.UpperRight, -76, -20);
        var content = Ui.Column(
            20,
            Ui.Text("", TextStyles.Title).Localized("ui_parts"),
            Ui.Over(list, nothing).Sized(Length.Fill, 228),
            Ui.Row(16, remove, install).Sized(Length.Hug, 72)).Padded(new Insets(28, 28, 28, 36)).Sized(Length.Fill, Length.Hug);
        var panel = Ui.Over(Ui.Surface(Ui.WindowSurface), content, merge, close).Sized(width, Length.Hug);
        panel.Transform.LocalPosition = new Vector3(0, 0, InFront);
        // The panel hugs its content but this height is fixed, so it has to be changed by hand
        // when the heights inside change. The centre puts it 2 behind the panel's own plane.
        panel.Object.AddComponent(new BoxCollider { Size = new Vector3(width, 448, 1), Center = new Vector3(0, 0, 2) });
        var picker = panel.Object.AddComponent(new SubPartPicker { itemParent = cards, list = list, nothingHint = nothing.Object });
        close.Calls(picker.CloseAction);
        // Only the remove button hands out its label, because SubPartSockets writes the price into
        // that text for each fitted part.
        parts = new Parts(picker, install, remove, merge, remove.Words.Object.AddComponent<TMProFontLabel>());
        return panel;
    }

    public static Pile BuildPrompt(out SubPartReplacePrompt prompt)
    {
        var (old, fresh) = (SubPartDisplay.Build(), SubPartDisplay.Build());
        var (no, yes) = (Ui.Button(ButtonColor.Grey, "").Saying("ui_cancel"), Ui.Button(ButtonColor.Orange, "").Saying("ui_replace"));
        var content = Ui.Column(
            28,
            Ui.Text("", TextStyles.Head).Localized("subparts_replace_question"),
            Ui.Row(32, old.card, Ui.Icon("next", 48, Palette.Soft), fresh.card),
            Ui.Row(20, no, yes)).Aligned(0.5f).Padded(40);
        var whole = Ui.Over(Ui.Over(Ui.Surface(Ui.WindowSurface), content)).Sized(Length.Fill, Length.Fill);
        whole.Transform.LocalPosition = new Vector3(0, 0, 2 * InFront);
        // The prompt lies at -40, so its backdrop comes to -36: behind the question, yet still
        // before the list at -20 when both hang from the same parent.
        PopupFrame.AddBackdrop(whole.Object).Transform.LocalPosition = new Vector3(0, 0, 4);
        prompt = whole.Object.AddComponent(new SubPartReplacePrompt { oldPartDisplay = old, newPartDisplay = fresh });
        no.Calls(prompt.CloseAction);
        yes.Calls(prompt.ConfirmAction);
        return whole;
    }

    /// <summary>What the upgrade screen needs of the list.</summary>
    internal sealed record Parts(SubPartPicker Picker, ButtonElement Install, ButtonElement Remove, ButtonElement Merge, TMProFontLabel RemoveText);
}
