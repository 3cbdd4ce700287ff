namespace VortaRun.Services;

/// <summary>One named value of an event: a whole number, a fraction or a text.</summary>
public readonly record struct EventValue
{
    public EventValue(string name, long value)
        : this(name, (object)value)
    {
    }

    public EventValue(string name, double value)
        : this(name, (object)value)
    {
    }

    public EventValue(string name, string value)
        : this(name, (object)value)
    {
    }

    private EventValue(string name, object value) => (Name, Value) = (name, value);

    public string Name { get; }

    public object Value { get; }
}

/// <summary>The platform's analytics: typed events and properties of the player; it reports nothing back.</summary>
public interface IPlatformAnalytics
{
    void LogEvent(string name, params IReadOnlyList<EventValue> values);

    void SetUserProperty(string name, string value);
}
