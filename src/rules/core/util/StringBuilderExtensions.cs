/*
 * Shortens a StringBuilder in place by lowering its Length, and lets an IAppendable join a chain
 * of appends.
 */
using System.Text;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Trims and extends text buffers.</summary>
public static class StringBuilderExtensions
{
    /// <summary>
    /// An empty builder stays empty, as the length is held at zero.
    /// </summary>
    public static void RemoveLast(this StringBuilder builder) => builder.Length = Math.Max(0, builder.Length - 1);

    public static void RemoveLast(this StringBuilder builder, int count)
    {
        if (count > builder.Length)
        {
            // Asking for too much removes nothing at all, rather than emptying the builder.
            Log.Warning($"String builder isnt long enough to remove: {count}");
            return;
        }

        builder.Length -= count;
    }

    public static void TrimEnd(this StringBuilder builder)
    {
        while (builder.Length > 0 && char.IsWhiteSpace(builder[^1]))
        {
            builder.Length--;
        }
    }

    /// <summary>
    /// The chain goes on with whatever builder AppendTo returns.
    /// </summary>
    public static StringBuilder AppendExtended(this StringBuilder builder, IAppendable appendable) =>
        appendable.AppendTo(builder);
}
