using System.Numerics;

namespace VortaRun.Engine;

/// <summary>Throws out many small pictures, such as sparks, smoke, rain or confetti. It runs in scaled time.</summary>
public sealed class ParticleSystem : Renderer
{
    /// <summary>Metres from the eye within which no particle that is drawn out is seen.</summary>
    private const float NearestStreak = 0.7f;

    private static readonly Material Plain = new(Shader.Sprite, "Particle");

    private readonly RandomSource chance = new(1);
    private Particle[] particles = new Particle[16];
    private int count;
    private double time;
    private float due;

    /// <summary>Seconds of one run, after which a looping effect begins anew and any other ends.</summary>
    public float Duration { get; set; } = 5;

    public bool IsLooping { get; set; } = true;

    /// <summary>Starts by itself when it appears.</summary>
    public bool PlaysOnEnable { get; set; } = true;

    /// <summary>Particles a second while playing.</summary>
    public float Rate { get; set; } = 10;

    /// <summary>Particles thrown out at once at the start of each run.</summary>
    public int Burst { get; set; }

    public int MaxParticles { get; set; } = 500;

    /// <summary>Off stops new particles, while the others live on.</summary>
    public bool IsEmitting { get; set; } = true;

    public Sprite? Sprite { get; set; }

    public Color StartColor { get; set; } = Color.White;

    public ParticleRange StartLifetime { get; set; } = 1;

    public ParticleRange StartSpeed { get; set; } = 1;

    /// <summary>Width of the picture in units.</summary>
    public ParticleRange StartSize { get; set; } = 1;

    /// <summary>Degrees a second.</summary>
    public ParticleRange Spin { get; set; } = 0;

    /// <summary>The box in which particles are born, around the object.</summary>
    public Vector3 Area { get; set; }

    /// <summary>Half the angle in degrees by which particles leave the object's own y axis; 180 throws them everywhere.</summary>
    public float Spread { get; set; } = 25;

    /// <summary>What pulls all particles, in units and seconds.</summary>
    public Vector3 Pull { get; set; }

    /// <summary>Over a particle's life, 0 to 1: parts of its size and of its alpha.</summary>
    public Curve SizeOverLife { get; set; } = Curve.Constant(1);

    public Curve AlphaOverLife { get; set; } = Curve.Linear((0, 1), (1, 0));

    /// <summary>Draws particles out along their way, by this many seconds of it, as falling rain.</summary>
    public float Stretch { get; set; }

    /// <summary>Particles stay where they were thrown when the object moves on.</summary>
    public bool IsInWorld { get; set; } = true;

    public bool IsPlaying { get; private set; }

    public int ParticleCount => count;

    public override Bounds LocalBounds
    {
        get
        {
            var reach = StartLifetime.Largest * StartSpeed.Largest + StartSize.Largest;
            var half = Area / 2 + new Vector3(reach);
            return new(-half, half);
        }
    }

    protected override Material DefaultMaterial => Plain;

    public void Play()
    {
        (IsPlaying, time, due) = (true, 0, 0);
        Emit(Burst);
    }

    /// <summary>Ends the run; particles that fly live on.</summary>
    public void Stop() => IsPlaying = false;

    public void Clear() => count = 0;

    /// <summary>Throws out some particles now, whether or not the effect is playing.</summary>
    public void Emit(int number)
    {
        for (var i = 0; i < number && count < MaxParticles; i++)
        {
            if (count == particles.Length)
            {
                Array.Resize(ref particles, count * 2);
            }
            particles[count++] = Create();
        }
    }

    public override void Draw(IPainter painter)
    {
        if (Sprite is null || count == 0)
        {
            return;
        }
        var right = Vector3.Transform(Vector3.UnitX, painter.Facing);
        var up = Vector3.Transform(Vector3.UnitY, painter.Facing);
        Span<FlatPoint> points = stackalloc FlatPoint[4];
        for (var i = 0; i < count; i++)
        {
            ref readonly var particle = ref particles[i];
            float age = particle.Age / particle.Lifetime, size = particle.Size * SizeOverLife.Evaluate(age) / 2;
            var color = particle.Color.WithAlpha(particle.Color.A * AlphaOverLife.Evaluate(age));
            var (place, speed) = IsInWorld
                ? (particle.Place, particle.Speed)
                : (Transform.ToWorld(particle.Place), Vector3.TransformNormal(particle.Speed, Transform.WorldMatrix));
            var (sin, cos) = MathF.SinCos(particle.Angle);
            var across = (right * cos + up * sin) * size;
            var along = (up * cos - right * sin) * size * Sprite.Size.Y / Sprite.Size.X;
            if (Stretch > 0)
            {
                along = speed * (Stretch / 2);
                across = Vector3.Normalize(Vector3.Cross(along, Vector3.Cross(right, up))) * size;
                // Right before the eye a drop of rain would be a bar over the whole picture.
                color = color.WithAlpha(color.A * Math.Clamp(Vector3.Distance(place, painter.Eye) - NearestStreak, 0, 1));
            }
            points[0] = new(place - across - along, new(0, 1), Vector2.Zero);
            points[1] = new(place + across - along, Vector2.One, Vector2.UnitX);
            points[2] = new(place + across + along, Vector2.UnitX, Vector2.One);
            points[3] = new(place - across + along, Vector2.Zero, Vector2.UnitY);
            painter.DrawQuads(Sprite.Texture, points, color, ShownMaterial, Overrides);
        }
    }

    protected internal override void OnEnabled()
    {
        if (PlaysOnEnable)
        {
            Play();
        }
    }

    protected internal override void OnLate()
    {
        var seconds = GameEngine.Time.FrameTime;
        Move(seconds);
        if (!IsPlaying)
        {
            return;
        }
        time += seconds;
        if (IsEmitting)
        {
            due += Rate * seconds;
            Emit((int)due);
            due -= (int)due;
        }
        if (time >= Duration - GameTime.Tolerance)
        {
            if (IsLooping)
            {
                time -= Duration;
                Emit(Burst);
            }
            else
            {
                Stop();
            }
        }
    }

    private void Move(float seconds)
    {
        for (var i = count - 1; i >= 0; i--)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
            {
                particle = particles[--count];
                continue;
            }
            particle.Speed += Pull * seconds;
            particle.Place += particle.Speed * seconds;
            particle.Angle += particle.Spin * seconds;
        }
    }

    private Particle Create()
    {
        const float Radians = MathF.PI / 180;
        var progress = Duration > 0 ? (float)time / Duration : 0;
        float lean = chance.Range(0, Spread) * Radians, turn = chance.Range(0, MathF.Tau);
        var direction = new Vector3(MathF.Sin(lean) * MathF.Cos(turn), MathF.Cos(lean), MathF.Sin(lean) * MathF.Sin(turn));
        var place = new Vector3(chance.Range(-0.5f, 0.5f), chance.Range(-0.5f, 0.5f), chance.Range(-0.5f, 0.5f)) * Area;
        var speed = direction * StartSpeed.Choose(progress, chance.Value);
        return new()
        {
            Place = IsInWorld ? Transform.ToWorld(place) : place,
            Speed = IsInWorld ? Vector3.Transform(speed, Transform.Rotation) : speed,
            Lifetime = MathF.Max(StartLifetime.Choose(progress, chance.Value), 0.001f),
            Size = StartSize.Choose(progress, chance.Value),
            Spin = Spin.Choose(progress, chance.Value) * Radians,
            Color = StartColor,
        };
    }

    private struct Particle
    {
        public Vector3 Place;
        public Vector3 Speed;
        public Color Color;
        public float Age;
        public float Lifetime;
        public float Size;
        public float Angle;
        public float Spin;
    }
}
