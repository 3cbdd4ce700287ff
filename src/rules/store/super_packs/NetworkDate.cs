using System.Collections;
using System.Globalization;
using VortaRun.Engine;
using ZLT.ProjectPluginParameters;

namespace VortaRun.Rules;

/// <summary>Asks a web server for the date: the device's own clock can be set by the player.</summary>
internal sealed class NetworkDate
{
    private const string AddressKey = "time_server_url";
    private const float LongestWait = 5;

    private static readonly Dictionary<string, string> Headers = new()
    {
        ["Accept"] = "text/html, application/xhtml+xml, */*",
        ["User-Agent"] = "Mozilla/5.0 (compatible; MSIE 10.0; Windows NT 6.1; Trident/6.0)",
        ["Cache-Control"] = "no-cache, no-store",
    };

    /// <summary>The date of the reply; none when the server was silent or gave none.</summary>
    public DateTime? Utc { get; private set; }

    public IEnumerator Fetch()
    {
        using var request = GameEngine.Web.Get(ParameterManager.Instance.Find(AddressKey) ?? "", Headers);
        yield return LimitedWait.Until(() => request.IsDone, LongestWait);
        if (request.ResponseCode == 200
            && request.Headers.TryGetValue("Date", out var text)
            && DateTime.TryParseExact(
                text, "R", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var date))
        {
            Utc = date;
        }
    }
}
