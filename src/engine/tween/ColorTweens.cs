namespace VortaRun.Engine;

/// <summary>Something that is seen in one colour.</summary>
public interface ITinted
{
    Color Color { get; set; }
}

/// <summary>Tweens of colours, transparency and material values.</summary>
public static class ColorTweens
{
    public static ValueTween<Color> ColorTo<T>(this T item, Color color, double seconds) where T : Component, ITinted =>
        Tweens.Start(item.Object, () => item.Color, value => item.Color = value, _ => color, Color.Lerp, seconds);

    public static ValueTween<float> FadeTo<T>(this T item, float alpha, double seconds) where T : Component, ITinted =>
        Tweens.Start(item.Object, () => item.Color.A, value => item.Color = item.Color.WithAlpha(value), _ => alpha, Tweens.Mix, seconds);

    /// <summary>Tweens the transparency of the renderer's own material.</summary>
    public static ValueTween<float> MaterialFadeTo(this Renderer item, float alpha, double seconds) => Tweens.Start(
        item.Object,
        () => item.Material.Color.A,
        value => item.Material.Color = item.Material.Color.WithAlpha(value),
        _ => alpha,
        Tweens.Mix,
        seconds);

    /// <summary>Tweens a number of the renderer's own material.</summary>
    public static ValueTween<float> MaterialNumberTo(this Renderer item, string name, float number, double seconds) =>
        Tweens.Start(
            item.Object, () => item.Material.GetNumber(name), value => item.Material.Set(name, value), _ => number, Tweens.Mix, seconds);
}
