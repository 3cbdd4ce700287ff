/*
 * Checks where material values live when renderers share a template, and which value names a
 * shader brings along. Writing through Material gives the renderer its own material, whereas
 * PropertyBlock lays values over the shared one, which stays in use.
 */
namespace VortaRun.Engine.Tests.Rendering;

public class MaterialTests : EngineFixture
{
    [Fact]
    public void Changing_one_renderer_leaves_the_others_and_the_template_alone()
    {
        var box = new Material(Shader.Sprite) { Color = Color.White };
        var first = new SceneObject("first").AddComponent(new SpriteRenderer { SharedMaterial = box });
        var second = new SceneObject("second").AddComponent(new SpriteRenderer { SharedMaterial = box });

        first.Material.Set("_MaskColor", Color.Black);
        second.PropertyBlock.Set("_Progress", 0.5f);

        Assert.Equal(Color.Black, first.ShownMaterial.GetColor("_MaskColor"));
        Assert.Same(box, second.ShownMaterial);
        // Contains asks for values set on the material itself; HasProperty below also knows those
        // the shader declares, and the sprite shader does declare this one.
        Assert.False(box.Contains("_MaskColor"));
        Assert.False(box.Contains("_Progress"));
    }

    [Fact]
    public void A_material_knows_the_values_of_its_shader()
    {
        var paint = new Material("Cars/Car Paint Game");

        Assert.True(paint.HasProperty("_DecalColor"));
        Assert.Equal(Color.White, paint.Color);
        Assert.False(paint.HasProperty("_MaskColor"));
        paint.Shader = Shader.Sprite;
        Assert.True(paint.HasProperty("_MaskColor"));
    }
}
