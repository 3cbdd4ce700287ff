using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>One account with its replay and points.</summary>
internal sealed class BackendAccount
{
    public string Id { get; set; } = "";

    public string? DisplayName { get; set; }

    public Dictionary<BackendIdentityKind, BackendIdentity> Links { get; set; } = [];

    public BackendSocialInfo? Social { get; set; }

    public Dictionary<string, int> Currencies { get; set; } = [];

    /// <summary>The rating of the uploaded replay; none before the first upload.</summary>
    public int? Power { get; set; }

    public string? Game { get; set; }

    public Dictionary<int, int> Scores { get; set; } = [];

    /// <summary>The points of each week, by tier and week.</summary>
    public Dictionary<string, int> WeeklyScores { get; set; } = [];

    public BackendAccountInfo ToInfo() => new(Id)
    {
        UserName = Links.GetValueOrDefault(BackendIdentityKind.UserName)?.Id,
        DisplayName = DisplayName,
        Email = Links.GetValueOrDefault(BackendIdentityKind.EmailAddress)?.Id,
        Social = Social,
        Links = Links.ToDictionary(link => link.Key, link => link.Value.Id),
        Names = Links.Where(link => link.Key is BackendIdentityKind.GoogleAccount or BackendIdentityKind.Kongregate)
            .ToDictionary(link => link.Key, link => NameOf(link.Value)),
    };

    /// <summary>What the other service would tell of a player.</summary>
    private static string NameOf(BackendIdentity identity) =>
        identity.Kind == BackendIdentityKind.GoogleAccount ? $"{identity.Id[..8].ToLowerInvariant()}@{WebAddress.StandInHost}" : identity.Id;
}

/// <summary>What the backend remembers.</summary>
internal sealed class BackendState
{
    public string SigningSecret { get; set; } = "";

    public List<BackendAccount> Accounts { get; set; } = [];

    /// <summary>How often opponents have been drawn; each draw brings other ones.</summary>
    public int Draws { get; set; }
}
