using System.Security.Cryptography;
using System.Text;
using VortaRun.Engine;

namespace ZLT.Q518.Cryptography;

/// <summary>A version number with the signature that proves it.</summary>
public readonly record struct SignedVersion(int v, string sig);

/// <summary>Signs the game's version for one session and one moment.</summary>
public static class TOTPSigner
{
    private const int NonceBytes = 12;

    /// <summary>Signs with the secret and the session's ticket; the interval is the length of a time step in seconds, 0 standing for 1.</summary>
    public static SignedVersion SignAppVersion(int version, string secret, string? id, DateTime date, int interval)
    {
        var nonce = Convert.ToBase64String(RandomNumberGenerator.GetBytes(NonceBytes));
        var seconds = (int)((date.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond);
        var step = seconds / (interval == 0 ? 1 : interval);
        Log.Info($"ts - {step}, interval - {interval}");
        var code = HMACSHA1.HashData(Encoding.ASCII.GetBytes(secret + id), Encoding.ASCII.GetBytes($"{nonce}{version}{step}"));
        return new SignedVersion(version, nonce + Convert.ToBase64String(code));
    }
}
