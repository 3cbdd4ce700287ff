using System.Numerics;

namespace VortaRun.Engine;

/// <summary>The name of a way to draw, with the values that it knows and starts with.</summary>
public sealed class Shader
{
    private static readonly Dictionary<string, Shader> All = [];
    private readonly Dictionary<string, Vector4> values = [];

    private static readonly Vector4 White = Vector4.One;
    private static readonly string[] SpriteEffects =
        ["_GrayscaleFactor", "_Grayscale", "_CutoffX", "_CutoffY", "_MaskColor", "_MainTex"];

    /// <summary>Pictures and texts: tint, grey look, shine sweep and cut-off.</summary>
    public static readonly Shader Sprite = FlatPicture("Sprite");

    public static readonly Shader Text = FlatPicture("Text");

    public static readonly Shader UnlitTint = FlatPicture("Unlit/Transparent Texture Tint Grayscale");

    public static readonly Shader Unlit = FlatPicture("Unlit/Texture");

    /// <summary>A ring in coloured bands; the bands come from `_Colors`, `_Thresholds` and `_ColorCount`.</summary>
    public static readonly Shader CircularBar = new("Circular Bar", true, ["_Colors", "_Thresholds", "_ColorCount", "_Progress"]);

    /// <summary>Light that is added to what lies behind it: glows, flames, neon.</summary>
    public static readonly Shader Glow = FlatPicture("Glow");

    /// <summary>A pane of frosted glass: what lies behind it is out of focus, under the picture's tint.</summary>
    public static readonly Shader FrostedGlass = FlatPicture("Frosted glass");

    /// <summary>Solid things of a 3D scene; a mesh's texture points hold gloss and own light.</summary>
    public static readonly Shader Solid = new("Scene/Solid", false, ["_Grayscale"]);

    /// <summary>Things that are all light, such as tubes and lamps; a texture point's x holds the strength.</summary>
    public static readonly Shader Light = new("Scene/Light", false, []);

    /// <summary>The wet road, in metres; `_Finish` is the place of the finish line along z.</summary>
    public static readonly Shader Road = new("Scene/Road", false, ["_Finish"]);

    /// <summary>House fronts with lit windows of `_MainTex`, repeated by the texture points.</summary>
    public static readonly Shader Building = new("Scene/Building", false, ["_MainTex", "_Speed"]);

    public static readonly Shader CarPaint = Car("Cars/Car Paint Game");

    public static readonly Shader CarGlass = Car("Cars/Car Window");

    private Shader(string name, bool isTransparent, string[] properties)
    {
        Name = name;
        IsTransparent = isTransparent;
        values["_Color"] = White;
        values["_AlphaFactor"] = White;
        values["_ColorAmp"] = White;
        foreach (var property in properties)
        {
            values[property] = default;
        }
        All[name] = this;
    }

    public string Name { get; }

    /// <summary>Transparent things are drawn after the opaque ones, from far to near.</summary>
    public bool IsTransparent { get; }

    /// <summary>The shader of that name; an unknown name logs a warning and gives the plain sprite shader.</summary>
    public static Shader Find(string name)
    {
        if (All.TryGetValue(name, out var shader))
        {
            return shader;
        }
        Log.Warning($"No shader named {name}");
        return Sprite;
    }

    public bool Has(string property) => values.ContainsKey(property);

    internal bool TryGetDefault(string property, out Vector4 value) => values.TryGetValue(property, out value);

    private static Shader FlatPicture(string name)
    {
        var shader = new Shader(name, true, SpriteEffects);
        // Outside 0..1 the sweep is not to be seen.
        shader.values["_Progress"] = new(-0.5f, 0, 0, 0);
        shader.values["_CutoffX"] = shader.values["_CutoffY"] = new(float.NegativeInfinity, 0, 0, 0);
        return shader;
    }

    private static Shader Car(string name)
    {
        var shader = new Shader(name, false, ["_MainTex", "_Decal", "_EnvSide", "_EnvSidePow", "_EnvTimer", "_Cube", "_Rotation", "_Grayscale"]);
        shader.values["_SpecColor"] = White;
        // What an opaque one had covered is gone.
        shader.values["_PaintBefore"] = White;
        shader.values["_DecalColor"] = White;
        // How much light the paint gives back, how dark it is near the ground, and the light along its outline.
        shader.values["_MatteBrightness"] = White;
        shader.values["_FakeAO"] = new(0.78f, 0, 0, 0);
        shader.values["_RimColor"] = new(0, 0, 0, 1);
        shader.values["_Wheels"] = shader.values["_BodySize"] = shader.values["_Creases"] = shader.values["_Lights"] = shader.values["_Driver"] = default;
        return shader;
    }
}
