namespace VortaRun.Engine;

/// <summary>Says why the bytes of a record cannot be read.</summary>
public sealed class RecordFormatException(string reason) : Exception(reason);
