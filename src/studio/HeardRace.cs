using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Scenarios;
using VortaRun.Sound;

namespace VortaRun.Studio;

/// <summary>Listens to a race as players hear it, from the menu to the results, and measures its loudness.</summary>
internal sealed class HeardRace : IStage
{
    private readonly SoundTrack sound;
    private readonly List<Second> seconds = [];
    private string moment = "start";
    private double power;
    private int samples;

    private HeardRace(SoundTrack sound) => this.sound = sound;

    /// <summary>A second of the race.</summary>
    /// <param name="Moment">What happens in it.</param>
    /// <param name="Decibels">Its mean level, below full scale.</param>
    public readonly record struct Second(string Moment, double Decibels);

    /// <summary>Plays one of the scenarios without a window and writes all its sound into a file.</summary>
    public static IReadOnlyList<Second> Record(string scenario, string path)
    {
        using var player = new TemporaryFolder();
        using var sound = new SoundTrack(path);
        WindowlessGame.Start(player.Path, new DateTime(2026, 5, 4, 12, 0, 0), seed: 1);
        GameEngine.Options.Sound = sound;
        var race = new HeardRace(sound);
        try
        {
            GameEngine.Scenes.Load(SceneNames.Loader);
            Scenarios.Scenarios.All.First(item => item.Name == scenario).Play(new Robot(race));
            return race.seconds;
        }
        finally
        {
            GameEngine.Quit();
        }
    }

    public void Frame()
    {
        GameEngine.Frame(Robot.FrameTime);
        foreach (var sample in sound.Record(Robot.FrameTime))
        {
            power += sample * sample;
            samples++;
        }
        if (samples >= Format.Rate * 2)
        {
            EndSecond();
        }
    }

    /// <summary>A new moment begins a second of its own.</summary>
    public void TakePicture(string name)
    {
        EndSecond();
        moment = name;
    }

    private void EndSecond()
    {
        // What is left of a second says little.
        if (samples > Format.Rate)
        {
            seconds.Add(new(moment, 10 * Math.Log10((power / samples) + 1e-10)));
        }
        (power, samples) = (0, 0);
    }
}
