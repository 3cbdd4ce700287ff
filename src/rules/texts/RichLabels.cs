using VortaRun.Engine;
using ZLT.Localization.Support;

namespace ZLT.Localization;

/// <summary>What sets the labels of rich texts apart: a font of their own, and tags that become pictures.</summary>
public static class RichLabels
{
    /// <summary>The tags that stand for a currency's icon; a tag's place is the number of its picture.</summary>
    public static readonly string[] CurrencyTags =
        ["[vers]", "[gold]", "[cash]", "[vswh]", "[gowh]", "[cawh]", "[vsbl]", "[gobl]", "[cabl]"];

    /// <summary>A style for rich texts, in the language's font for them where there is one.</summary>
    public static TextStyle Dress(TextStyle style) => style with
    {
        Rich = true,
        Font = LocalizationManager.GetFontKeeper<TMProFontKeeper>(TMProFontKeeper.NameKey)?.Font ?? style.Font,
    };

    public static string WithPictures(string text)
    {
        for (var i = 0; text.Contains('[') && i < CurrencyTags.Length; i++)
        {
            text = text.Replace(CurrencyTags[i], $"<sprite={i}>");
        }
        return text;
    }
}
