using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Json;

namespace VortaRun.Game.Core;

/// <summary>Reports what players do to the engine's and the platform's analytics services.</summary>
public static partial class Analytics
{
    public static string GetTag() => "[Analytics] ";

    public static void ReportEvent(string eventName, string paramName, object? paramVal) =>
        ReportEvent(eventName, new EventParam(paramName, paramVal));

    public static void ReportEvent(string eventName, params EventParam[] parameters) =>
        ReportEvent(Target.All, eventName, parameters);

    /// <summary>Reports an ordinary event; the engine's service takes only so many in an hour.</summary>
    public static void ReportEvent(Target target, string eventName, params EventParam[] parameters)
    {
        if (target is Target.EngineService or Target.All)
        {
            EngineEvents.Instance.Report(eventName, GetUAParams(parameters));
        }

        ReportSdkEvent(target, eventName, parameters);
    }

    /// <summary>Reports an event that must arrive however many there were, such as a purchase.</summary>
    public static void ReportImportantEvent(Target target, string eventName, params EventParam[] parameters)
    {
        if (target is Target.EngineService or Target.All)
        {
            ReportImportantUAEvent(eventName, GetUAParams(parameters));
        }

        ReportSdkEvent(target, eventName, parameters);
    }

    public static void ReportImportantUAEvent(string eventName, IReadOnlyDictionary<string, object?>? eventParams) =>
        EngineEvents.Instance.ReportImportant(eventName, eventParams);

    /// <summary>Reports a purchase for real money. Neither its receipt nor its signature may get into the log.</summary>
    public static void ReportTransaction(string id, decimal price, string? receipt) =>
        Hosted.EngineAnalytics.ReportTransaction(id, price, "USD", receipt, GetSignature(receipt));

    public static void SetUserProperty(string property, string value)
    {
        Hosted.PlatformAnalytics.SetUserProperty(property, value);
        Log.Info($"SetUserProperty: {property}, value: {value}");
    }

    private static void ReportSdkEvent(Target target, string eventName, EventParam[] parameters)
    {
        if (target is Target.SdkService or Target.All)
        {
            Hosted.PlatformAnalytics.LogEvent(eventName, GetSdkParams(parameters));
        }
    }

    private static Dictionary<string, object?>? GetUAParams(EventParam[] parameters) => parameters.Length == 0
        ? null
        : parameters.Where(parameter => parameter.IsFor(Target.EngineService))
            .ToDictionary(parameter => parameter.name, parameter => parameter.val);

    private static EventValue[] GetSdkParams(EventParam[] parameters)
    {
        var values = new List<EventValue>();
        foreach (EventParam parameter in parameters.Where(parameter => parameter.IsFor(Target.SdkService)))
        {
            switch (parameter.val)
            {
                case int number:
                    values.Add(new EventValue(parameter.name, number));
                    break;
                case float fraction:
                    values.Add(new EventValue(parameter.name, fraction));
                    break;
                case string text:
                    values.Add(new EventValue(parameter.name, text));
                    break;
            }
        }

        return [.. values];
    }

    private static string? GetSignature(string? receipt)
    {
        if (string.IsNullOrEmpty(receipt))
        {
            return null;
        }

        try
        {
            JsonData outer = JsonMapper.ToObject(receipt);
            if (!outer.Contains("Payload"))
            {
                return null;
            }

            JsonData payload = JsonMapper.ToObject(outer["Payload"].GetString());
            if (payload.Contains("signature"))
            {
                return payload["signature"].GetString();
            }

            Log.Error("No signature in transaction");
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            // The message may quote the receipt.
            Log.Error($"Json receipt parse failure: {error.GetType().Name}");
        }

        return null;
    }
}
