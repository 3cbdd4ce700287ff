namespace VortaRun.Services;

/// <summary>How a stand-in ends the calls it receives from now on.</summary>
public enum ServiceMode
{
    Succeed,

    /// <summary>Ends with <see cref="ServiceControl.FailureCode"/>.</summary>
    Fail,

    /// <summary>The player turns down every sign-in and dialog; everything else succeeds.</summary>
    Refuse,
}

/// <summary>Lets tests and developers decide how one stand-in behaves.</summary>
public sealed class ServiceControl
{
    public ServiceMode Mode { get; set; }

    /// <summary>The code that failing calls report.</summary>
    public int FailureCode { get; set; } = 500;

    /// <summary>Real seconds that every answer takes.</summary>
    public double Delay { get; set; }

    /// <summary>Cuts off this service alone; the whole network has a switch of its own.</summary>
    public bool IsOffline { get; set; }
}
