namespace VortaRun.UI;

/// <summary>Something that the back key closes while it is on top.</summary>
public interface IEscapeBackable
{
    void EscapeButtonAction();
}
