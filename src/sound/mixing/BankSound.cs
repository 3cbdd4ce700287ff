namespace VortaRun.Sound;

/// <summary>A sound that can be played any number of times, found by its name.</summary>
public abstract class BankSound(string name)
{
    public string Name { get; } = name;

    /// <summary>How long it lasts; without end for what is made up while it plays.</summary>
    public abstract double Seconds { get; }

    /// <param name="isLooping">Begins anew at its end until it is stopped.</param>
    public abstract Voice CreateVoice(bool isLooping);
}

/// <summary>A sound without end that is made while it is heard.</summary>
internal sealed class LiveSound(string name, Func<Voice> create) : BankSound(name)
{
    public override double Seconds => double.PositiveInfinity;

    public override Voice CreateVoice(bool isLooping) => create();
}
