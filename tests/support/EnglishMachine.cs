using System.Globalization;
using System.Runtime.CompilerServices;

namespace VortaRun.Tests;

/// <summary>Tests read and press English words, whatever language the machine speaks.</summary>
internal static class EnglishMachine
{
    [ModuleInitializer]
    internal static void Pretend() => CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.CurrentUICulture = new("en-US");
}
