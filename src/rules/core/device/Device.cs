using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>The shapes of screen that the menus tell apart.</summary>
public enum ScreenRatio
{
    Ratio43 = 0,
    Ratio32 = 1,
    Ratio1610 = 2,
    Ratio169 = 3,
    RatioUnset = 4,
}

/// <summary>What screens and purchases ask of the machine.</summary>
public static class Device
{
    private static readonly PerRun<Shape> Known = new(Measure);

    public static ScreenRatio ScreenAspect => Known.Value.Ratio;

    /// <summary>The long side of the screen divided by the short one.</summary>
    public static float ScreenAspectRaw => Known.Value.Aspect;

    /// <summary>The screen's width divided by its height.</summary>
    public static float UIRange => Known.Value.Range;

    public static void RefreshAspectRatio() => Known.Value = Measure();

    public static bool IsConnected() => Hosted.Device.IsConnected;

    /// <summary>Whether races can show everything they have; every desktop can.</summary>
    public static bool IsHardwareDecent() => true;

    /// <summary>Draws the picture this wide, in its present shape.</summary>
    public static void SetScreenWidth(int width) => Screen.SetSize(width, (int)((long)width * Screen.Height / Screen.Width));

    /// <summary>Draws the picture this high, in its present shape.</summary>
    public static void SetScreenHeight(int height) => Screen.SetSize((int)((long)height * Screen.Width / Screen.Height), height);

    private static Shape Measure()
    {
        var range = (float)Screen.Width / Screen.Height;
        var aspect = Math.Max(range, 1 / range);
        return new Shape(Classify(aspect), aspect, range);
    }

    private static ScreenRatio Classify(float aspect)
    {
        if (aspect < 1.32f)
        {
            Log.Warning("Unsupported ratio");
        }

        return aspect switch
        {
            <= 1.49f => ScreenRatio.Ratio43,
            <= 1.59f => ScreenRatio.Ratio32,
            <= 1.74f => ScreenRatio.Ratio1610,
            _ => ScreenRatio.Ratio169,
        };
    }

    private readonly record struct Shape(ScreenRatio Ratio, float Aspect, float Range);
}
