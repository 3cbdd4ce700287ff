namespace VortaRun.Game.Content;

/// <summary>Keeps a field that belongs to the running game out of content packages.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotInPackageAttribute : Attribute;
