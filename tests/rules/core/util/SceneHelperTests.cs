/*
 * Checks how CreationHelper copies registered templates into the scene, and the sign that
 * Vector3Helper gives to an angle. SpawnLocal hangs the copy under an anchor, with a position in
 * the anchor's own space; Spawn takes a place in the world. Both give null for an unknown path.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public class SceneHelperTests : GameFixture
{
    [Fact]
    public void A_missing_template_is_reported_and_gives_nothing()
    {
        Assert.Null(CreationHelper.SpawnLocal("Prefabs/None", anchor: null));
        Assert.Null(CreationHelper.Spawn<TextRenderer>("Prefabs/None", Vector3.Zero));
        // The message names the method that was called, so the two errors can be told apart.
        Assert.True(HasLogged(LogLevel.Error, "[Creation/SpawnLocal] No object for path: Prefabs/None"));
        Assert.True(HasLogged(LogLevel.Error, "[Creation/Spawn] No object for path: Prefabs/None"));
    }

    [Fact]
    public void A_copy_stands_where_it_was_wanted()
    {
        GameEngine.Resources.RegisterTemplate("Prefabs/Text", () =>
        {
            var text = new SceneObject("any");
            text.AddComponent<TextRenderer>();
            return text;
        });
        Transform anchor = new SceneObject("Anchor").Transform;
        anchor.Position = new Vector3(1, 2, 3);
        anchor.LocalScale = new Vector3(1, 1, 3);
        anchor.SetScaleXY(2);

        TextRenderer copy = CreationHelper.SpawnLocal<TextRenderer>("Prefabs/Text", anchor, Vector3.One)!;
        // The local place is scaled before it is moved: (1, 1, 1) times the scale (2, 2, 3), plus
        // (1, 2, 3), gives (3, 4, 6).
        Assert.Equal(new Vector3(3, 4, 6), copy.Transform.Position);
        // The copy is named after the last part of its path, not "any" as the template calls
        // itself.
        Assert.Equal("/Anchor/Text", copy.Transform.GetPath());
        Assert.Equal(anchor.Position, CreationHelper.Spawn<TextRenderer>("Prefabs/Text", anchor)!.Transform.Position);
    }

    [Fact]
    public void Angles_have_the_sign_of_the_normal()
    {
        // The turn from X to Y is positive seen along +Z; turning the normal round changes the
        // sign alone.
        Assert.Equal(90, Vector3Helper.AngleSigned(Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ), 3);
        Assert.Equal(-90, Vector3Helper.AngleSigned(Vector3.UnitX, Vector3.UnitY, -Vector3.UnitZ), 3);
    }
}
