namespace VortaRun.Services;

/// <summary>How many lines of a screen the player may pick.</summary>
public enum ServiceChoice
{
    None,
    One,
    Many,
}

/// <summary>One line of a service's list; the picture is an address.</summary>
public sealed record ServiceLine(string Title, string Detail = "", string? Picture = null)
{
    /// <summary>Small words below the title.</summary>
    public string Note { get; init; } = "";

    /// <summary>The list opens at this line and marks it: it is the player's own.</summary>
    public bool IsOwn { get; init; }
}

/// <summary>
/// A screen that a hosted service lays over the game: a dialog, a list, a sheet or an advertisement. Its words are the names of
/// texts where the game has them in all languages, and are shown as they are otherwise.
/// </summary>
public record ServiceScreen(string Title, string Text)
{
    public IReadOnlyList<ServiceLine> Lines { get; init; } = [];

    public ServiceChoice Choice { get; init; }

    /// <summary>The button that agrees; none on a screen that only shows something.</summary>
    public string? Accept { get; init; }

    /// <summary>Seconds that the screen must stand before the player can agree.</summary>
    public double SecondsToAccept { get; init; }

    /// <summary>The button that leaves the screen.</summary>
    public string Close { get; init; } = "ui_close";

    /// <summary>A text that the player can copy.</summary>
    public string? TextToCopy { get; init; }
}

/// <summary>What the player did on a screen, with the positions of the picked lines.</summary>
public sealed record ServiceScreenAnswer(bool Accepted, IReadOnlyList<int> Picked)
{
    public static readonly ServiceScreenAnswer Closed = new(false, []);
}

/// <summary>Shows the screens of hosted services.</summary>
public interface IServiceScreens
{
    /// <summary>Shows a screen and reports how it ended, also when it disappears with everything else.</summary>
    void Show(ServiceScreen screen, Action<ServiceScreenAnswer> closed);
}

/// <summary>Stands for a player who agrees to everything and picks the first line, or all of them.</summary>
public sealed class AgreeingPlayer : IServiceScreens
{
    public void Show(ServiceScreen screen, Action<ServiceScreenAnswer> closed)
    {
        var picked = screen.Choice switch
        {
            ServiceChoice.One => Math.Min(1, screen.Lines.Count),
            ServiceChoice.Many => screen.Lines.Count,
            _ => 0,
        };
        closed(new ServiceScreenAnswer(screen.Accept is not null, [.. Enumerable.Range(0, picked)]));
    }
}
