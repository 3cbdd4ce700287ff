/*
 * Looks up localizationId, fills in localizationParams and shows the result through SetLabelText,
 * which subclasses may override to alter the text. The Refresh overloads and RefreshParams store
 * their values first and then end in Refresh(), which sets the font before the text.
 * RefreshExplicit bypasses the lookup, and its text stays until a call clears isExplicitlySet.
 */
using Extensions.Printables;
using VortaRun.Engine;
using VortaRun.Rules;

namespace ZLT.Localization;

/// <summary>Shows a text in the player's language.</summary>
public class LocalizedLabel : FontLabel, ILocalizedLabel
{
    public string localizationId = "";
    public string[] localizationParams = [];

    /// <summary>A given text is shown, and lookups wait.</summary>
    public bool isExplicitlySet;

    /// <summary>
    /// Read once, before ApplySize first changes the style, so that factors don't compound: 34 at
    /// 0.9 gives 30 each time, not 27 at the second.
    /// </summary>
    private float? usualSize;

    public string text => display.Text;

    /// <summary>The size of letters for texts without a size of their own; that of the text as it was built.</summary>
    protected float UsualSize => usualSize ??= Style.Size;

    /// <summary>Shows the text again, as after a change of the language; a given text stays.</summary>
    public override void Refresh()
    {
        base.Refresh();
        RefreshText();
    }

    public void Refresh(bool clearExplicit)
    {
        // True clears the flag; false leaves it as it was.
        isExplicitlySet &= !clearExplicit;
        Refresh();
    }

    /// <summary>
    /// Keeps the parameters of the last call, so a new id is filled in with them.
    /// </summary>
    public void Refresh(string id)
    {
        localizationId = id;
        Refresh(clearExplicit: true);
    }

    public void Refresh(string id, params string[] locParams)
    {
        // Must come before Refresh(id), which formats the text at once.
        localizationParams = locParams;
        Refresh(id);
    }

    public void RefreshParams(params string[] locParams)
    {
        localizationParams = locParams;
        Refresh(clearExplicit: true);
    }

    public void RefreshExplicit(string text)
    {
        // The id and parameters are kept, so clearing the flag brings the looked-up text back.
        isExplicitlySet = true;
        SetLabelText(text);
    }

    private string Place => Transform.GetPathWithScene();

    protected virtual void ApplySize(float sizeMod) =>
        Style = Style with { Size = MathF.Floor(sizeMod * UsualSize) };

    private void RefreshText()
    {
        if (isExplicitlySet)
        {
            return;
        }
        if (localizationId == "")
        {
            // The text already on display stays.
            Log.Warning($"[{GetType().Name}] Unset localization id at: {Place}");
        }
        else if (LocalizationManager.Get(localizationId) is { } found)
        {
            ApplySize(found.sizeMod);
            SetLabelText(Fill(found));
        }
        else
        {
            Log.Warning($"[{GetType().Name}] Couldnt find id ({localizationId}) at ({Place})");
            SetLabelText(LocalizationManager.NoStringPlaceholder);
        }
    }

    private string Fill(LocalizedText found)
    {
        if (localizationParams.Length == 0)
        {
            // Returned unformatted, so braces in the text show as they are.
            return found.text;
        }
        try
        {
            return found.Format(localizationParams);
        }
        catch (FormatException exception)
        {
            Log.Warning(
                $"[{GetType().Name}] Couldnt format ({found}) with {localizationParams.ToPrintableString()} at ({Place})"
                + $" -> {exception.Message}");
            return LocalizationManager.InvalidFormatPlaceholder;
        }
    }
}
