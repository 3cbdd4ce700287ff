using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Game.Core;

/// <summary>The gameplay clock: local time that never runs backwards, so that no wait is shortened by setting the clock.</summary>
public static class DateTimeStore
{
    private const string PrefsKey = "DTS";

    private static readonly PerRun<DateTime> LastTime = new(ReadLastTime);

    public static DateTime Now
    {
        get
        {
            DateTime now = GameEngine.Clock.LocalNow;
            if (now > LastTime.Value)
            {
                LastTime.Value = now;
                Save();
            }

            return LastTime.Value;
        }
    }

    public static void Init() => Load();

    public static void Load() => LastTime.Value = ReadLastTime();

    public static void Save() =>
        GameEngine.Preferences.SetText(PrefsKey, LastTime.Value.Ticks.ToString(CultureInfo.InvariantCulture));

    private static DateTime ReadLastTime()
    {
        var stored = GameEngine.Preferences.GetText(PrefsKey);
        var isTime = long.TryParse(stored, NumberStyles.Integer, CultureInfo.InvariantCulture, out var ticks)
            && ticks >= 0 && ticks <= DateTime.MaxValue.Ticks;
        return isTime ? new DateTime(ticks) : GameEngine.Clock.LocalNow;
    }
}
