namespace ZLT.Localization;

/// <summary>A rich text that the game puts together itself, such as an amount with its currency's icon.</summary>
public sealed class TMProFontLabel : FontLabel
{
    public override void SetLabelText(string text) => base.SetLabelText(RichLabels.WithPictures(text));

    protected override void RefreshFont() => Style = RichLabels.Dress(Style);
}
