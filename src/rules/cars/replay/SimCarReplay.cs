using VortaRun.Engine;
using VortaRun.Simulation;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>One car's recorded race: the car, its input changes and its finish time.</summary>
public sealed class SimCarReplay
{
    public int version;
    public CarDescriptor? carDescriptor;
    public CarInputFrame[]? inputs;

    /// <summary>Milliseconds from the start signal to the finish line.</summary>
    public int time;

    public int rating;
    public RaceDistance raceDistance;
    public string? playerName;

    /// <summary>Reads a replay that came from another player; one that no race could have left behind is refused.</summary>
    public static SimCarReplay? FromJson(string text)
    {
        try
        {
            return Parse(text);
        }
        catch (Exception failure)
        {
            Log.Error($"Cant parse replay:\n{failure.Message}\nfrom:\n{text}");
            return null;
        }
    }

    /// <summary>The same for callers who report the failure themselves.</summary>
    public static SimCarReplay Parse(string text)
    {
        var replay = JsonMapper.ToObject<SimCarReplay>(text) ?? throw new InvalidReplayException("there is none");
        ReplayCheck.Run(replay);
        return replay;
    }

    public string ToJson(bool prettyPrint = false) => JsonMapper.ToJson(this, prettyPrint);

    /// <summary>Works out the times of the inputs, which are not stored.</summary>
    public void RefreshInputTimes(FInt timeStep)
    {
        foreach (var input in inputs ?? [])
        {
            input.frameTime = input.frame * timeStep;
        }
    }

    /// <summary>Turns inputs that each hold one key press, as in content rows, into states of the keys.</summary>
    public void EnsureValid()
    {
        var presses = inputs ?? [];
        var releases = presses.Where(input => input.shift).Select(input => new CarInputFrame { frame = input.frame + 1 });
        inputs = [.. releases.Concat(presses).OrderBy(input => input.frame)];

        var nitro = false; // once burning it cannot be released
        foreach (var input in inputs)
        {
            nitro |= input.nitro;
            input.nitro = nitro;
        }
    }

    /// <summary>Drops the input after each shift when it only releases the key.</summary>
    public void Minify()
    {
        var all = inputs ?? [];
        inputs = [.. all.Where((input, index) => index == 0 || !all[index - 1].shift || input.shift)];
    }

    public string ToTSV() => ReplayRow.Write(this);

    public string ToShortString() => $"[{playerName},{rating}]";
}
