namespace ZLT.PlayFabPhotonPlugin;

/// <summary>Told of a success without a value.</summary>
public delegate void EmptyResult();

/// <summary>Told why an operation failed; the message is often empty.</summary>
public delegate void Error(ErrorType errorType, string msg);

/// <summary>Takes a text.</summary>
public delegate void StringResult(string text);

/// <summary>Takes a whole number.</summary>
public delegate void IntResult(int value);

/// <summary>Takes the backend's time.</summary>
public delegate void DateTimeResult(DateTime dateTime);

/// <summary>Takes what a script returned as a text, or nothing, and the caller's own data.</summary>
public delegate void CloudScriptResult(string? value, object? customData);

/// <summary>Told of a success with the caller's own data.</summary>
public delegate void CustomDataResult(object? customData);

/// <summary>Told why a script failed, with the caller's own data.</summary>
public delegate void CustomDataError(ErrorType errorType, string msg, object? customData);

/// <summary>Takes the answer of the form endpoint.</summary>
public delegate void RunPhpScriptResult(PhpResult phpResult, object? customData);

/// <summary>Says whether the internet is reachable.</summary>
public delegate bool InternetConnectionResult();

/// <summary>Gives the current date.</summary>
public delegate DateTime DateResult();
