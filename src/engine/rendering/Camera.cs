using System.Numerics;

namespace VortaRun.Engine;

/// <summary>What a camera does with the picture before it draws.</summary>
public enum CameraBackground
{
    /// <summary>Fills it with the background colour.</summary>
    Color,

    /// <summary>Keeps what earlier cameras drew and draws over it.</summary>
    DepthOnly,
}

/// <summary>A point of view: it draws the objects of its layers, seen along its own z axis.</summary>
public sealed class Camera : Component
{
    private const float DegreesToRadians = MathF.PI / 180;
    private static readonly PerRun<List<Camera>> InUse = new(() => []);
    private float? aspect;

    /// <summary>The first enabled camera marked as main.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in InUse.Value)
            {
                if (camera.IsMain && camera.IsAlive())
                {
                    return camera;
                }
            }
            return null;
        }
    }

    /// <summary>Raised each time this camera is about to draw.</summary>
    public GameEvent WillDraw { get; } = new();

    public bool IsMain { get; set; }

    /// <summary>Cameras of a lower depth draw first, so the others draw over them.</summary>
    public float Depth { get; set; }

    /// <summary>The layers drawn; see <see cref="Layers"/>.</summary>
    public int LayerMask { get; set; } = Layers.All;

    /// <summary>The layers whose objects can be pressed through this camera.</summary>
    public int EventMask { get; set; } = Layers.All;

    public CameraBackground Background { get; set; }

    public Color BackgroundColor { get; set; } = Color.Black;

    public bool IsOrthographic { get; set; }

    /// <summary>Half the height of the part of the world seen, for a camera without perspective.</summary>
    public float HalfHeight { get; set; } = 384;

    /// <summary>Angle from the lower to the upper edge in degrees, for a camera with perspective.</summary>
    public float FieldOfView { get; set; } = 60;

    public float Near { get; set; } = 0.3f;

    public float Far { get; set; } = 1000;

    /// <summary>Draws into this texture instead of the window's picture.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>Width of the picture divided by its height; that of the screen until it is set.</summary>
    public float Aspect
    {
        get => aspect ?? (Target is null ? Screen.Aspect : (float)Target.Width / Target.Height);
        set => aspect = value;
    }

    public Matrix4x4 View
    {
        get
        {
            var transform = Matrix4x4.CreateFromQuaternion(Transform.Rotation);
            transform.Translation = Transform.Position;
            Matrix4x4.Invert(transform, out var view);
            return view;
        }
    }

    /// <summary>View to picture: x and y from -1 to 1, depth from -1 (near) to 1 (far), for row vectors.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            var depth = 2 / (Far - Near);
            if (IsOrthographic)
            {
                return new(
                    1 / (HalfHeight * Aspect), 0, 0, 0,
                    0, 1 / HalfHeight, 0, 0,
                    0, 0, depth, 0,
                    0, 0, -(Far + Near) / (Far - Near), 1);
            }
            var scale = 1 / MathF.Tan(FieldOfView * DegreesToRadians / 2);
            return new(
                scale / Aspect, 0, 0, 0,
                0, scale, 0, 0,
                0, 0, (Far + Near) / (Far - Near), 1,
                0, 0, -Far * Near * depth, 0);
        }
    }

    /// <summary>From (0, 0) lower left to (1, 1) upper right; z is the distance in front of the camera.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        var picture = Vector4.Transform(new Vector4(seen, 1), Projection);
        return new((picture.X / picture.W + 1) / 2, (picture.Y / picture.W + 1) / 2, seen.Z);
    }

    /// <summary>The point of the world at a place of the picture and a distance in front of the camera.</summary>
    public Vector3 ViewportToWorld(Vector3 point)
    {
        var halfHeight = IsOrthographic ? HalfHeight : point.Z * MathF.Tan(FieldOfView * DegreesToRadians / 2);
        var seen = new Vector3((point.X * 2 - 1) * halfHeight * Aspect, (point.Y * 2 - 1) * halfHeight, point.Z);
        return Transform.Position + Vector3.Transform(seen, Transform.Rotation);
    }

    /// <summary>In pixels from the lower left corner.</summary>
    public Vector3 WorldToScreen(Vector3 point) => WorldToViewport(point) * new Vector3(Screen.Width, Screen.Height, 1);

    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(ScreenToViewport(point));

    public Vector3 ScreenToViewport(Vector3 point) => point / new Vector3(Screen.Width, Screen.Height, 1);

    public Ray ScreenToRay(Vector2 point) => ViewportToRay(point / new Vector2(Screen.Width, Screen.Height));

    public Ray ViewportToRay(Vector2 point)
    {
        var near = ViewportToWorld(new(point, Near));
        var direction = IsOrthographic ? Transform.Forward : Vector3.Normalize(near - Transform.Position);
        return new(near, direction);
    }

    /// <summary>Takes over every setting and the place of another camera.</summary>
    public void CopyFrom(Camera other)
    {
        Depth = other.Depth;
        LayerMask = other.LayerMask;
        EventMask = other.EventMask;
        Background = other.Background;
        BackgroundColor = other.BackgroundColor;
        IsOrthographic = other.IsOrthographic;
        HalfHeight = other.HalfHeight;
        FieldOfView = other.FieldOfView;
        Near = other.Near;
        Far = other.Far;
        Target = other.Target;
        aspect = other.aspect;
        Transform.Position = other.Transform.Position;
        Transform.Rotation = other.Transform.Rotation;
    }

    /// <summary>Draws what this camera sees into its target at once, whether or not it is enabled.</summary>
    public void DrawNow()
    {
        if (Target is { IsReleased: false } target)
        {
            WillDraw.Fire();
            GameEngine.Options.BackEnd.Draw(this, target);
        }
    }

    /// <summary>Lets everything that this camera sees be made ready without showing it, so that no later picture has to wait for it.</summary>
    public void Rehearse()
    {
        WillDraw.Fire();
        GameEngine.Options.BackEnd.Rehearse(this);
    }

    protected internal override void OnEnabled() => InUse.Value.Add(this);

    protected internal override void OnDisabled() => InUse.Value.Remove(this);
}
