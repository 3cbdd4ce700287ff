using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace VortaRun.Services;

/// <summary>Checks the version token of a script call: a nonce and a code over nonce, version and time, keyed with secret and ticket.</summary>
internal static class BackendToken
{
    private const int NonceLength = 16;

    // A call that is held up by a rate limit is sent again for minutes with its first token.
    private const int ValidSeconds = 600;

    public static bool IsValid(JsonElement? token, string secret, string ticket, DateTime utcNow)
    {
        if (token is not { ValueKind: JsonValueKind.Object } record
            || !record.TryGetProperty("v", out var version) || !version.TryGetInt32(out var number)
            || !record.TryGetProperty("sig", out var signature) || signature.GetString() is not { Length: > NonceLength } text)
        {
            return false;
        }
        var key = Encoding.ASCII.GetBytes(secret + ticket);
        var code = Encoding.ASCII.GetBytes(text[NonceLength..]);
        var now = (long)(utcNow - DateTime.UnixEpoch).TotalSeconds;
        for (var age = -5; age <= ValidSeconds; age++)
        {
            var message = Encoding.ASCII.GetBytes($"{text[..NonceLength]}{number}{now - age}");
            var expected = Encoding.ASCII.GetBytes(Convert.ToBase64String(HMACSHA1.HashData(key, message)));
            if (CryptographicOperations.FixedTimeEquals(expected, code))
            {
                return true;
            }
        }
        return false;
    }
}
