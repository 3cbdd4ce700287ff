using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Marks the object from which the game starts; the <c>Loader</c> does the work.</summary>
public sealed class MainLoader : Component;
