using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Lets the arriving cars be heard when they brake.</summary>
public sealed class ResultsCarAnimCallback : Component
{
    public required ImprovedAudioSource brakingSound { get; init; }

    public required ImprovedAudioSource brakingSound2 { get; init; }

    public void StartedBraking() => brakingSound.Play();

    public void StartedBraking2() => brakingSound2.Play();
}
