namespace VortaRun.App.Tests;

/// <summary>A published program that is to be tested in place of the built one.</summary>
internal static class GivenProgram
{
    public static string? Path => Environment.GetEnvironmentVariable("VORTA_RUN_PROGRAM");
}
