/*
 * Keeps the current language's texts and fonts in one State, which Ready fills on first use by way
 * of Init. Init reads the settings and the stored choice, then RefreshLang picks a language, and
 * SwitchTo, LoadLang and LoadTexts fill LocalizedStrings; LoadFonts follows only when another
 * resource was loaded. Has, Get and both GetText methods look in that dictionary. The settings and
 * languages must be registered with GameEngine.Resources before the first call, since Init runs
 * once for a State. Switching doesn't touch labels already shown; RefreshLabels makes them read
 * the new texts and fonts.
 */
using VortaRun.Engine;
using ZLT.Localization.Support;

namespace ZLT.Localization;

/// <summary>Finds every text that the player reads, in the player's language.</summary>
public static class LocalizationManager
{
    public const string NoStringPlaceholder = "#ARGH";
    public const string InvalidFormatPlaceholder = "#FOARGH";

    internal const string Tag = "[LocalizationManager] ";

    public const string ForcedPrefsKey = "ForcedEn";
    public const string DefaultLangId = "en";
    public const string DefaultLangResourceName = "main";
    public const string TranslationsPath = "Languages";
    public const string SettingsPath = "LocalizationSettings";
    public const string LangResourceNamePrefix = "langres-";

    /// <summary>
    /// The settings name keepers by these keys; AddKeeper logs a kind that is missing here and
    /// leaves it out.
    /// </summary>
    private static readonly Dictionary<string, Func<CustomFontKeeper>> KeeperKinds = new()
    {
        [nameof(TMProFontKeeper)] = () => new TMProFontKeeper(),
    };

    private static readonly PerRun<State> Current = new(() => new State());

    private enum LanguageLoadResult
    {
        StayedSame,
        LoadedNew,
        Error,
    }

    public static string CurrentLangId => Ready.CurrentLangId;

    /// <summary>The font of plain texts; labels fall back to a built-in one when there is none.</summary>
    public static Font? CurrentFont
    {
        get => Ready.CurrentFont;
        set => Ready.CurrentFont = value;
    }

    public static string SystemLangId => LocalizationUtils.GetSystemLanguageId(DefaultLangId);

    /// <summary>The player wants English whatever the device speaks.</summary>
    public static bool ForceEnglish
    {
        get => Ready.ForceEnglish;
        set
        {
            if (Ready.ForceEnglish != value)
            {
                // The new value must be in place first, since RefreshLang and Save both read it.
                Ready.ForceEnglish = value;
                RefreshLang();
                // SwitchTo saves too, but not when it gives up for want of the default language;
                // the choice is stored even then.
                Save();
            }
        }
    }

    /// <summary>The state, set up when the first text is asked for.</summary>
    private static State Ready
    {
        get
        {
            var state = Current.Value;
            if (!state.IsSetUp)
            {
                // Set before Init runs, because Init calls RefreshLang, which comes back through
                // Ready; set afterwards, the two would call each other without end.
                state.IsSetUp = true;
                Init(state);
            }
            return state;
        }
    }

    public static bool Has(string id) => Ready.LocalizedStrings.ContainsKey(id);

    public static LocalizedText? Get(string id)
    {
        if (!Ready.LocalizedStrings.TryGetValue(id, out var text))
        {
            Log.Error($"No string for: {id}");
        }
        return text;
    }

    public static string GetText(string id) => Get(id)?.text ?? NoStringPlaceholder;

    /// <summary>
    /// Calls without arguments bind to the overload above, so their braces are shown as they stand.
    /// Here "{0} of {1}" with a single argument throws a FormatException and gives "#FOARGH";
    /// surplus arguments are ignored, and an unknown id gives "#ARGH".
    /// </summary>
    public static string GetText(string id, params string[] args)
    {
        try
        {
            return Get(id)?.Format(args) ?? NoStringPlaceholder;
        }
        catch (FormatException exception)
        {
            Log.Error($"Exception for: {id} - {exception.Message}");
            return InvalidFormatPlaceholder;
        }
    }

    /// <summary>The holder of the font for one kind of text.</summary>
    public static CustomFontKeeper? GetFontKeeper(string name) => Ready.CustomFontKeepers.GetValueOrDefault(name);

    public static T? GetFontKeeper<T>(string name)
        where T : CustomFontKeeper => GetFontKeeper(name) as T;

    /// <summary>Lets every label of the open scene take the current language's texts and fonts.</summary>
    public static void RefreshLabels()
    {
        foreach (var label in SceneObject.FindAll<IFontLabel>(includeInactive: true))
        {
            label.Refresh();
        }
    }

    public static void RefreshLang() => SwitchTo(ForceEnglish ? DefaultLangId : SystemLangId);

    public static bool HasLanguage(string langId) => Ready.Settings.HasLanguage(langId);

    /// <summary>The texts of all languages together.</summary>
    public static IEnumerable<string> GetAllTexts() => GetAllDefinedLanguages()
        .Select(language => GameEngine.Resources.Load<LanguageResource>(GetPath(Ready.Settings.GetLanguageResourceName(language) ?? DefaultLangResourceName)))
        .SelectMany(resource => resource?.localizedStrings ?? [])
        .Select(text => text.text);

    public static IEnumerable<string> GetAllDefinedLanguages() => Ready.Settings.AllDefinedLanguages;

    /// <summary>Lets texts that came with published content go before the program's own; they are asked for by language.</summary>
    public static void TakePublished(Func<string, IEnumerable<LocalizedText>> texts)
    {
        // Stored first, as LoadTexts calls it. It stays in the State, so later language switches
        // ask it again.
        Ready.PublishedTexts = texts;
        LoadTexts(CurrentLangId);
    }

    public static void SwitchTo(string langId)
    {
        // The default language is exempt, so that its absence is reported by the error below
        // alone. For a device id "es" that the settings lack, langId becomes "en", and the second
        // check decides whether that can be loaded.
        if (!HasLanguage(langId) && langId != DefaultLangId)
        {
            Log.Warning($"Cant switch nonexistent lang ({langId}), switching to default");
            langId = DefaultLangId;
        }
        if (!HasLanguage(langId))
        {
            Log.Error($"Default language ({DefaultLangId}) is not defined!");
            return;
        }
        LoadLang(langId);
        Save();
    }

    /// <summary>
    /// Stores only the choice of forced English, as 1 or 0. The language itself is not stored; Init
    /// works it out again from this choice and the device.
    /// </summary>
    public static void Save() => GameEngine.Preferences.SetInt(ForcedPrefsKey, ForceEnglish ? 1 : 0);

    private static void Init(State state)
    {
        if (GameEngine.Resources.Load<LocalizationSettings>(SettingsPath) is not { } settings)
        {
            // Without settings the State keeps its defaults: "en" as the language, no texts and no
            // keepers. IsSetUp is already true, so loading is not tried again.
            Log.Error($"No settings at resource path: {SettingsPath}");
            return;
        }
        state.Settings = settings;
        foreach (var kind in settings.customKeepers)
        {
            AddKeeper(state, kind);
        }
        state.ForceEnglish = GameEngine.Preferences.GetInt(ForcedPrefsKey) == 1;
        // Comes last, since it needs the settings, the keepers that fonts are loaded into and the
        // choice just read.
        RefreshLang();
    }

    private static void AddKeeper(State state, string kind)
    {
        if (KeeperKinds.TryGetValue(kind, out var create))
        {
            var keeper = create();
            // Stored under the keeper's own name, such as "tmpro", not under its kind; that name
            // is the key that GetFontKeeper looks for.
            state.CustomFontKeepers[keeper.Name] = keeper;
        }
        else
        {
            Log.Error($"Error trying to instantiate keeper: {kind}, there is no such kind");
        }
    }

    private static void LoadLang(string langId)
    {
        Log.Info($"Switching to lang: {langId}");
        Ready.CurrentLangId = langId;
        switch (LoadTexts(langId))
        {
            case LanguageLoadResult.Error:
                Log.Error("Error loading langres");
                break;
            case LanguageLoadResult.LoadedNew:
                // LoadTexts has just set LangResource, so it is not null here. When the resource
                // stayed the same, the fonts are kept as they are.
                LoadFonts(Ready.LangResource!);
                break;
        }
    }

    private static string GetPath(string resourceId) => $"{TranslationsPath}/{LangResourceNamePrefix}{resourceId}";

    private static LanguageLoadResult LoadTexts(string langId)
    {
        var resourceId = Ready.Settings.GetLanguageResourceName(langId);
        if (resourceId == null)
        {
            Log.Warning($"No language resource defined for lang: {langId}, returning default");
            resourceId = DefaultLangResourceName;
        }
        if (GameEngine.Resources.Load<LanguageResource>(GetPath(resourceId)) is not { } resource)
        {
            // Returns before anything is cleared, so a failed load leaves the former texts and
            // fonts in use.
            return LanguageLoadResult.Error;
        }
        // Compared by reference, and before the next line overwrites the former resource;
        // afterwards the two would be equal every time.
        var isSame = resource == Ready.LangResource;
        Ready.LangResource = resource;
        // Refilled even when the resource is the same, because TakePublished may have brought
        // other texts. Where an id occurs twice the later text wins, which lets a translation
        // replace the English text listed before it.
        Ready.LocalizedStrings.Clear();
        foreach (var text in resource.localizedStrings)
        {
            Ready.LocalizedStrings[text.id] = text;
        }
        // Runs once the own texts are in, since IsUsable compares with them. Where the own text
        // needs two parameters, a published one that needs three is refused and one that needs one
        // is taken. Wrong braces on either side give a null count, which makes the comparison
        // false and keeps the own text.
        foreach (var text in Ready.PublishedTexts(resourceId).Where(IsUsable))
        {
            Ready.LocalizedStrings[text.id] = text;
        }
        if (isSame)
        {
            Log.Info($"Ignoring langres recreation: {LangResourceNamePrefix}{resourceId}");
            return LanguageLoadResult.StayedSame;
        }
        return LanguageLoadResult.LoadedNew;
    }

    /// <summary>An older program fills in less than a newer text may ask for.</summary>
    private static bool IsUsable(LocalizedText published) =>
        !Ready.LocalizedStrings.TryGetValue(published.id, out var own) || published.CountParameters() <= own.CountParameters();

    private static void LoadFonts(LanguageResource resource)
    {
        // Emptied first, so that a keeper for which the new language names no font holds none
        // instead of the former language's.
        foreach (var keeper in Ready.CustomFontKeepers.Values)
        {
            keeper.UnloadAllFonts();
        }
        CurrentFont = LanguageFonts.Find(Ready.Settings, resource.fontName);
        LoadCustomFonts(resource);
    }

    private static void LoadCustomFonts(LanguageResource resource)
    {
        foreach (var (keeperName, fontName) in resource.customFontNames)
        {
            var locator = Array.Find(Ready.Settings.customFonts, font => font.keeperName == keeperName && font.fontName == fontName);
            if (GetFontKeeper(keeperName) is not { } keeper)
            {
                Log.Warning($"No keeper by name: {keeperName}");
            }
            else if (locator == null)
            {
                Log.Warning($"No custom font for keeper/name: {keeperName} / {fontName}");
            }
            else
            {
                keeper.LoadFont(locator.fontPath);
            }
        }
    }

    private sealed class State
    {
        public bool IsSetUp { get; set; }

        public string CurrentLangId { get; set; } = DefaultLangId;

        public LocalizationSettings Settings { get; set; } = new();

        public LanguageResource? LangResource { get; set; }

        public Dictionary<string, LocalizedText> LocalizedStrings { get; } = [];

        /// <summary>
        /// Gives nothing until TakePublished is called, so LoadTexts needs no null check.
        /// </summary>
        public Func<string, IEnumerable<LocalizedText>> PublishedTexts { get; set; } = _ => [];

        public Font? CurrentFont { get; set; }

        public bool ForceEnglish { get; set; } = true;

        public Dictionary<string, CustomFontKeeper> CustomFontKeepers { get; } = [];
    }
}
