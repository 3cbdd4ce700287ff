using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>Currency that the player has on the offerwall.</summary>
public readonly record struct OfferwallBalance(string Currency, int Amount);

/// <summary>Lets the player earn currency with offers of other companies.</summary>
public interface IOfferwall
{
    bool IsConnected { get; }

    /// <summary>Raised with newly earned currency, before any balance that contains it.</summary>
    GameEvent<OfferwallBalance> Earned { get; }

    ServiceCall<bool> Connect();

    /// <summary>Asks for a placement's content; the result tells whether there is any.</summary>
    ServiceCall<bool> RequestContent(string placement);

    /// <summary>Shows the requested content; the call ends when the player has left it.</summary>
    ServiceCall<bool> ShowContent(string placement);

    /// <summary>Gives all currency that the player has there.</summary>
    ServiceCall<OfferwallBalance> GetCurrencyBalance();
}
