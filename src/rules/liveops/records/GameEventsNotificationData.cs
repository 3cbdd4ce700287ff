namespace VortaRun.Rules;

/// <summary>The planned live events, for their notifications.</summary>
public sealed class GameEventsNotificationData
{
    public List<GameEventNotificationData> eventDefinitions = [];
}

/// <summary>When one planned live event starts and how long it runs.</summary>
public sealed class GameEventNotificationData
{
    public string subId = "";
    public string eventType = "";
    public int year;
    public int month;
    public int day;
    public int hour;
    public int minute;
    public int second;
    public float durationDays;
}
