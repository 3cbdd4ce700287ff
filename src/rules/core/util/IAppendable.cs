using System.Text;

namespace VortaRun.Game.Core;

/// <summary>Something that adds its own text to a buffer.</summary>
public interface IAppendable
{
    StringBuilder AppendTo(StringBuilder builder);
}
