using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Offers the player a letter in the system's mail program; only the player sends it.</summary>
public static class SharePlugin
{
    public static void Share(string recipient, string subject, string message) => GameEngine.Pages.WriteMail(recipient, subject, message);
}
