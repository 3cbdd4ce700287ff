namespace VortaRun.Services;

/// <summary>What kind of end a call came to.</summary>
public enum ServiceErrorKind
{
    /// <summary>The service turned the call down.</summary>
    Failed,

    /// <summary>The service was not reached.</summary>
    Offline,

    /// <summary>The player said no.</summary>
    Refused,
}

/// <summary>Why a call to a hosted service did not succeed.</summary>
public sealed record ServiceError(ServiceErrorKind Kind, int Code, string Message)
{
    public static readonly ServiceError Offline = new(ServiceErrorKind.Offline, 0, "No connection");

    public static readonly ServiceError Refused = new(ServiceErrorKind.Refused, 0, "Cancelled");
}

/// <summary>Ends the work of a stand-in with an error for its caller.</summary>
internal sealed class ServiceException(ServiceError error) : Exception(error.Message)
{
    public ServiceException(int code, string message)
        : this(new ServiceError(ServiceErrorKind.Failed, code, message))
    {
    }

    public ServiceError Error { get; } = error;
}
