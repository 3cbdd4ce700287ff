using VortaRun.Engine;
using VortaRun.UI;

namespace ZLT.Localization;

/// <summary>Gives the text beside it the font of the player's language.</summary>
public class FontLabel : Component, IFontLabel
{
    private static readonly Font BuiltInFont = new("Arial.ttf");

    private TextRenderer? ownDisplay;
    private Label? part;

    /// <summary>The text; the one on the same object unless another is set.</summary>
    public TextRenderer display
    {
        get => ownDisplay ??= Part?.Renderer ?? GetComponent<TextRenderer>() ?? Object.AddComponent<TextRenderer>();
        set => ownDisplay = value;
    }

    /// <summary>How the text is set; its colour is left to whoever tints it.</summary>
    protected TextStyle Style
    {
        get => Part?.Style ?? display.Style;
        set
        {
            var color = display.Color;
            if (Part is { } part)
            {
                part.Style = value;
            }
            else
            {
                display.Style = value;
            }
            display.Color = color;
        }
    }

    /// <summary>The layout's view of the text, which must hear of every change.</summary>
    private Label? Part => part ??= GetComponent<Label>();

    public virtual void Refresh() => RefreshFont();

    public Transform GetTransform() => Transform;

    /// <summary>Shows a text that is not looked up.</summary>
    public virtual void SetLabelText(string text)
    {
        if (Part is { } part)
        {
            part.Text = text;
        }
        else
        {
            display.Text = text;
        }
    }

    protected virtual void RefreshFont() => Style = Style with { Font = LocalizationManager.CurrentFont ?? BuiltInFont };

    protected override void OnStarted() => Refresh();
}
