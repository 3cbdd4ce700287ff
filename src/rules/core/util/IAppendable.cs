using System.Text;

namespace VortaRun.Rules;

/// <summary>Something that adds its own text to a buffer.</summary>
public interface IAppendable
{
    StringBuilder AppendTo(StringBuilder builder);
}
