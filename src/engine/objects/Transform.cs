using System.Numerics;

namespace VortaRun.Engine;

/// <summary>The placement of a scene object, and its place in the tree. x is right, y up, z away from the viewer.</summary>
public sealed class Transform
{
    private const float DegreesPerRadian = 180 / MathF.PI;

    private readonly List<Transform> children = [];
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 worldMatrix = Matrix4x4.Identity;
    private bool isStale;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }

    public Transform? Parent { get; private set; }

    public IReadOnlyList<Transform> Children => children;

    /// <summary>Rises whenever the world placement may have changed.</summary>
    public int Version { get; private set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition != value)
            {
                localPosition = value;
                Invalidate();
            }
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation != value)
            {
                localRotation = value;
                Invalidate();
            }
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale != value)
            {
                localScale = value;
                Invalidate();
            }
        }
    }

    /// <summary>Degrees about each axis, applied z, x, y; read back in 0 to 360.</summary>
    public Vector3 LocalEulerAngles
    {
        get => ToEuler(localRotation);
        set => LocalRotation = FromEuler(value);
    }

    public Vector3 EulerAngles
    {
        get => ToEuler(Rotation);
        set => Rotation = FromEuler(value);
    }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent == null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => Parent == null ? localRotation : Parent.Rotation * localRotation;
        set => LocalRotation = Parent == null ? value : Quaternion.Conjugate(Parent.Rotation) * value;
    }

    /// <summary>The scale as it shows in the world; exact while no parent is both turned and unevenly scaled.</summary>
    public Vector3 WorldScale => Parent == null ? localScale : Parent.WorldScale * localScale;

    /// <summary>Local to world, for row vectors.</summary>
    public ref readonly Matrix4x4 WorldMatrix
    {
        get
        {
            if (isStale)
            {
                worldMatrix = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
                worldMatrix.Translation = localPosition;
                if (Parent != null)
                {
                    worldMatrix *= Parent.WorldMatrix;
                }
                isStale = false;
            }
            return ref worldMatrix;
        }
    }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>Place among the parent's children; a place past the end means last.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? GameEngine.World.RootIndex(Object);
        set
        {
            if (Parent == null)
            {
                return;
            }
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
        }
    }

    /// <summary>Hangs the object under another one, or makes it a root; the local placement stays unless the world's is to be kept.</summary>
    public void SetParent(Transform? parent, bool keepWorld = false)
    {
        if (parent == Parent)
        {
            return;
        }
        if (parent != null && parent.IsWithin(this))
        {
            Log.Warning($"{Object.Path} cannot hang under its own child {parent.Object.Path}");
            return;
        }
        var (position, rotation, scale) = (Position, Rotation, WorldScale);
        Leave();
        Parent = parent;
        if (parent == null)
        {
            GameEngine.World.AddRoot(Object);
        }
        else
        {
            parent.children.Add(this);
        }
        Invalidate();
        if (keepWorld)
        {
            (Position, Rotation) = (position, rotation);
            LocalScale = parent == null ? scale : Divide(scale, parent.WorldScale);
        }
        Object.RefreshActivity();
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, WorldMatrix);

    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(WorldMatrix, out var inverse) ? Vector3.Transform(world, inverse) : world - Position;

    /// <summary>The first direct child of a name.</summary>
    public Transform? Find(string name)
    {
        foreach (var child in children)
        {
            if (child.Object.Name == name && child.Object.IsAlive())
            {
                return child;
            }
        }
        return null;
    }

    public void LookAt(Vector3 target) => Rotation = LookRotation(target - Position);

    /// <summary>The rotation that turns z towards a direction and keeps y up.</summary>
    public static Quaternion LookRotation(Vector3 direction)
    {
        var yaw = MathF.Atan2(direction.X, direction.Z);
        var pitch = -MathF.Atan2(direction.Y, MathF.Sqrt((direction.X * direction.X) + (direction.Z * direction.Z)));
        return Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0);
    }

    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y / DegreesPerRadian, degrees.X / DegreesPerRadian, degrees.Z / DegreesPerRadian);

    public static Vector3 ToEuler(Quaternion rotation)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, rotation);
        var right = Vector3.Transform(Vector3.UnitX, rotation);
        var up = Vector3.Transform(Vector3.UnitY, rotation);
        var x = MathF.Asin(Math.Clamp(-forward.Y, -1, 1));
        // Looking straight up or down, the turns about y and z are one: it is all given to y.
        var isStraight = MathF.Abs(forward.Y) > 0.99999f;
        var y = isStraight ? MathF.Atan2(-right.Z, right.X) : MathF.Atan2(forward.X, forward.Z);
        var z = isStraight ? 0 : MathF.Atan2(right.Y, up.Y);
        return new Vector3(ToDegrees(x), ToDegrees(y), ToDegrees(z));
    }

    /// <summary>Takes the object out of its parent's children, or out of the roots.</summary>
    internal void Leave()
    {
        if (Parent == null)
        {
            GameEngine.World.RemoveRoot(Object);
        }
        else
        {
            Parent.children.Remove(this);
        }
    }

    private static float ToDegrees(float radians)
    {
        var degrees = radians * DegreesPerRadian;
        return degrees < 0 ? degrees + 360 : degrees;
    }

    private static Vector3 Divide(Vector3 value, Vector3 by) => new(
        by.X == 0 ? value.X : value.X / by.X,
        by.Y == 0 ? value.Y : value.Y / by.Y,
        by.Z == 0 ? value.Z : value.Z / by.Z);

    private bool IsWithin(Transform ancestor)
    {
        for (var step = this; step != null; step = step.Parent)
        {
            if (step == ancestor)
            {
                return true;
            }
        }
        return false;
    }

    private void Invalidate()
    {
        isStale = true;
        Version++;
        foreach (var child in children)
        {
            child.Invalidate();
        }
    }
}
