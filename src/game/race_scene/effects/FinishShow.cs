/*
 * Stages what happens at the finish line once the cars get there. AddTo puts the component on the
 * line's object, with a gantry and two rows of fountains behind the line. Celebrate and Mourn only
 * set up the outcome and start a change of light; OnLate then compares car positions with the line
 * in every frame, to answer with the gantry, set off fountains and draw in a distant winner. The
 * tweens are unscaled, so a slowed game doesn't stretch them.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>How the track takes the end of a race: lamps for the first car, sparks for a player who wins, and less light for one who loses.</summary>
public sealed class FinishShow : Component
{
    private const float WinnersLight = 1.3f;
    private const int FountainPairs = 10;
    private const float FountainSpacing = 11;
    private const float FountainAside = 5.4f;

    /// <summary>Metres before a fountain at which a car sets it off.</summary>
    private const float Ahead = 7;

    private const float FadeTime = 0.9f;

    /// <summary>Metres that a winner is ahead when the loser's last picture is taken.</summary>
    private const float ShownLead = 6.5f;

    private const float CatchUpTime = 0.5f;

    private static readonly Color Gold = Color.Hex("FFC24A");

    /// <summary>
    /// Kept in pairs: 2 * n is the left one and 2 * n + 1 the right one of pair n. Celebrate and
    /// OnLate both count on this order.
    /// </summary>
    private readonly List<ParticleSystem> fountains = [];
    private bool hasAnswered;
    private bool hasWon;
    private int litPairs;
    /// <summary>
    /// Metres that the opponent is held ahead of the player; null leaves the opponent alone.
    /// </summary>
    private float? lead;

    public required CarHolder player { get; init; }

    public required CarHolder opponent { get; init; }

    public required FinishGantry gantry { get; init; }

    public static FinishShow AddTo(SceneObject line, CarHolder player, CarHolder opponent)
    {
        var show = line.AddComponent(new FinishShow { player = player, opponent = opponent, gantry = FinishGantry.AddTo(line) });
        for (var i = 0; i < 2 * FountainPairs; i++)
        {
            var fountain = new SceneObject("Fountain", line.Transform);
            // The whole division i / 2 gives both fountains of a pair the same distance: 4 and 5
            // stand 22 metres beyond the line, the last pair 99.
            fountain.Transform.LocalPosition = new Vector3(i % 2 == 0 ? -FountainAside : FountainAside, 0.1f, i / 2 * FountainSpacing);
            show.fountains.Add(fountain.AddComponent(CreateFountain()));
        }
        return show;
    }

    /// <param name="paint">The player's colour.</param>
    public void Celebrate(Color paint)
    {
        hasWon = true;
        if (SceneEnvironment.Current is { } surroundings)
        {
            Tweens.To(() => surroundings.CarLight, light => surroundings.CarLight = light, WinnersLight, FadeTime).Unscaled().OwnedBy(this);
        }
        var brightest = MathF.Max(paint.R, MathF.Max(paint.G, paint.B));
        // Scales the paint until its strongest part is 1, so (0.4, 0.2, 0.1) becomes (1, 0.5,
        // 0.25). Nearly black paint has no hue worth scaling and would divide by almost 0, so it
        // gives white.
        var light = brightest < 0.15f ? Color.White : new Color(paint.R / brightest, paint.G / brightest, paint.B / brightest);
        for (var i = 0; i < fountains.Count; i++)
        {
            fountains[i].StartColor = i / 2 % 2 == 0 ? Gold : light;
        }
    }

    /// <summary>The street loses its colours, and a winner who is far ahead waits where the loser sees him.</summary>
    public void Mourn()
    {
        var gap = opponent.Transform.Position.Z - player.Transform.Position.Z;
        // A smaller gap, or an opponent who is behind, needs no correction and gives null.
        lead = gap > ShownLead ? gap : null;
        if (SceneEnvironment.Current is { } surroundings)
        {
            Tweens.Run(0, 1, FadeTime, part => surroundings.Gloom = part).With(Ease.OutSine).Unscaled().OwnedBy(this);
        }
    }

    protected override void OnLate()
    {
        var (line, place) = (Transform.Position.Z, player.Transform.Position.Z);
        // Either car may be the first, and hasAnswered keeps the second from setting off the
        // gantry again.
        if (!hasAnswered && MathF.Max(place, opponent.Transform.Position.Z) >= line)
        {
            hasAnswered = true;
            gantry.Answer();
        }
        // A loop, since several pairs can be due in one frame: if the player is 30 metres beyond
        // the line when hasWon is set, the pairs at 0, 11, 22 and 33 metres start together.
        while (hasWon && litPairs < FountainPairs && place > line + (litPairs * FountainSpacing) - Ahead)
        {
            fountains[2 * litPairs].Play();
            fountains[(2 * litPairs) + 1].Play();
            litPairs++;
        }
        if (lead is { } metres)
        {
            // Closes a part of the remaining gap per frame: at 0.02 seconds 4%, so 26.5 becomes
            // 25.7. The cap of 1 keeps a long frame from overshooting. As lead isn't cleared, the
            // opponent stays tied to the player.
            lead = float.Lerp(metres, ShownLead, MathF.Min(GameEngine.Time.FrameTime / CatchUpTime, 1));
            opponent.SetPosition(place + lead.Value);
        }
    }

    /// <summary>
    /// Plays once per call of Play: a burst of 12 and half a second at 55 make about 40 sparks.
    /// </summary>
    private static ParticleSystem CreateFountain() => new()
    {
        Sprite = CarGlows.Drop,
        SharedMaterial = CarGlows.Light,
        PlaysOnEnable = false,
        IsLooping = false,
        Duration = 0.5f,
        Burst = 12,
        Rate = 55,
        Spread = 13,
        StartSpeed = ParticleRange.Between(5, 10),
        StartLifetime = ParticleRange.Between(0.5f, 1.1f),
        StartSize = ParticleRange.Between(0.04f, 0.08f),
        Pull = new Vector3(0, -9, 0),
        Stretch = 0.06f,
        AlphaOverLife = Curve.Linear((0, 1), (0.6f, 0.9f), (1, 0)),
    };
}
