/*
 * Checks which renderers a DrawList takes up for a camera, in which order, and with which clip
 * rectangle. The constructor sets up one orthographic camera per test, AddSprite fills the scene,
 * and Drawn builds a fresh list and returns the object names from first drawn to last, that is
 * from bottom to top.
 */
namespace VortaRun.Engine.Tests.Rendering;

public class DrawOrderTests : EngineFixture
{
    private readonly Camera camera;

    public DrawOrderTests()
    {
        camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.IsOrthographic = true;
        // The camera looks towards positive z, so a smaller z is nearer: -300 is 300 away and -240
        // is 360.
        camera.Transform.Position = new(0, 0, -600);
    }

    [Fact]
    public void Nearer_sprites_lie_on_top_unless_their_order_says_otherwise()
    {
        var far = AddSprite("far", -240);
        AddSprite("near", -300);
        Assert.Equal(["far", "near"], Drawn());

        far.SortingOrder = 1;
        Assert.Equal(["near", "far"], Drawn());
    }

    [Fact]
    public void Solid_things_come_first_and_a_canvas_follows_its_tree()
    {
        var canvas = new SceneObject("canvas").AddComponent<Canvas>();
        canvas.Transform.Position = new(0, 0, -300);
        // By depth alone, "above" at 90 would be drawn before "below" at 50, and both before the
        // backdrop at 0. The expected order holds only if the canvas sorts as one thing at -300
        // and its children by their place in the tree.
        AddSprite("below", 50, canvas.Transform);
        AddSprite("above", 90, canvas.Transform);
        AddSprite("backdrop", 0);
        new SceneObject("solid").AddComponent<MeshRenderer>();

        Assert.Equal(["solid", "backdrop", "below", "above"], Drawn());
    }

    [Fact]
    public void Hidden_things_and_other_layers_are_not_drawn()
    {
        AddSprite("inactive", 0).Object.SetActive(false);
        AddSprite("disabled", 0).Enabled = false;
        AddSprite("destroyed", 0).Object.Destroy();
        AddSprite("other layer", 0).Object.Layer = Layers.RaceLoader;
        AddSprite("flat", 0).Transform.LocalScale = new(1, 1, 0);
        camera.LayerMask = Layers.Mask(Layers.Default);

        Assert.Equal(["flat"], Drawn());
    }

    [Fact]
    public void Clip_areas_cut_each_other()
    {
        var outer = new SceneObject("outer").AddComponent(new ClipArea { Area = new(0, 0, 100, 100) });
        var inner = new SceneObject("inner", outer.Transform).AddComponent(new ClipArea { Area = new(0, 0, 100, 100) });
        // Moved by (60, -20), the inner area covers x 60 to 160 and y -20 to 80. Cut with the
        // outer 0 to 100, that leaves x 60 to 100 and y 0 to 80.
        inner.Transform.LocalPosition = new(60, -20, 0);
        AddSprite("row", 0, inner.Transform);

        var list = new DrawList();
        list.Build(camera);
        Assert.Equal(new Rect(60, 0, 40, 80), Assert.Single(list.Items).Clip);
    }

    private static SpriteRenderer AddSprite(string name, float z, Transform? parent = null)
    {
        var sprite = new SceneObject(name, parent).AddComponent<SpriteRenderer>();
        sprite.Transform.Position = new(0, 0, z);
        return sprite;
    }

    private string[] Drawn()
    {
        var list = new DrawList();
        list.Build(camera);
        return [.. list.Items.Select(item => item.Renderer.Object.Name)];
    }
}
