using VortaRun.Engine;

namespace ZLT.Ads.Internal;

/// <summary>Asks the device for its language and country; the program's own culture says nothing about them.</summary>
public static class LocaleGetter
{
    private static readonly PerRun<AndroidJavaClassCustom> JavaClass = new(() => new("com.morvenco.localegetter.LocaleGetter"));

    /// <summary>Such as "en-GB"; empty when the device doesn't tell.</summary>
    public static string GetLocale() => JavaClass.Value.CallStatic<string>("getCurrentLocaleString") ?? "";
}
