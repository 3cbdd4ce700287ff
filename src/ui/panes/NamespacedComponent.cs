using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The common base of the information bar's parts.</summary>
public abstract class NamespacedComponent : Component;
