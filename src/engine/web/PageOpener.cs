using System.Diagnostics;

namespace VortaRun.Engine;

/// <summary>Shows web pages and letters to the player: the one way from a text with an address to the system's programs.</summary>
public sealed class PageOpener(Action<Uri> browser)
{
    /// <summary>Raised in place of the browser for a page of the stand-in host, so that the game shows a notice.</summary>
    public GameEvent<Uri> StandInPageOpened { get; } = new();

    /// <summary>Opens an absolute http or https address; refuses everything else with a warning.</summary>
    public bool Open(string? address)
    {
        if (!WebAddress.TryRead(address, out var page))
        {
            Log.Warning($"Refused to open an address that is no web page: {address}");
            return false;
        }
        if (WebAddress.IsStandIn(page))
        {
            StandInPageOpened.Fire(page);
        }
        else
        {
            browser(page);
        }
        return true;
    }

    /// <summary>Opens a letter in the player's mail program, to be sent from there.</summary>
    public void WriteMail(string recipient, string subject, string message) => browser(new Uri(
        $"mailto:{Uri.EscapeDataString(recipient).Replace("%40", "@")}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(message)}"));

    /// <summary>Hands an address to the program that the player has chosen for it in the system.</summary>
    public static void OpenInBrowser(Uri page)
    {
        // The system resolves the address itself; no shell reads it.
        try
        {
            using var opened = Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true });
        }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or PlatformNotSupportedException)
        {
            Log.Exception(error, "opening the browser");
        }
    }
}
