/*
 * Stores an access token as two lines of text, the token and then its expiry in ticks; Save writes
 * that shape and Load accepts no other, so the two must change together.
 */
using System.Globalization;

namespace ZLT.GoogleDriveAccess;

/// <summary>A token that opens the spreadsheet service for a while, kept between runs in a file that only its owner can read.</summary>
public sealed record AccessTokenInfo(string Token, DateTime ExpirationDate)
{
    public static AccessTokenInfo? Load(string path, DateTime now)
    {
        if (!File.Exists(path)
            || File.ReadAllLines(path) is not [{ Length: > 0 } token, var ticks]
            || !long.TryParse(ticks, CultureInfo.InvariantCulture, out var expiration))
        {
            return null;
        }
        // Clamping keeps ticks outside the range of DateTime from throwing: -5 becomes 0, which
        // lies in the past, so the token counts as expired.
        var info = new AccessTokenInfo(token, new DateTime(Math.Clamp(expiration, 0, DateTime.MaxValue.Ticks)));
        return info.ExpirationDate > now ? info : null;
    }

    public void Save(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        // Setting a Unix file mode throws on Windows.
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }
        using var file = new StreamWriter(path, options);
        file.WriteLine(Token);
        file.WriteLine(ExpirationDate.Ticks.ToString(CultureInfo.InvariantCulture));
    }
}
