namespace ZLT.Localization;

/// <summary>A rich text in the player's language; currency tags become icons.</summary>
public sealed class TMProLocalizedLabel : LocalizedLabel
{
    public override void SetLabelText(string text) => base.SetLabelText(RichLabels.WithPictures(text));

    protected override void RefreshFont() => Style = RichLabels.Dress(Style);
}
