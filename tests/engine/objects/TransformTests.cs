/*
 * Checks that transforms turn, nest and report their placement as expected. The cases set angles
 * or parents on fresh objects and compare vectors through AssertNear, whose tolerance grows with
 * the size of the expected value. Angles are compared as plain numbers, so one that is equal in
 * effect but written differently fails.
 */
using System.Numerics;

namespace VortaRun.Engine.Tests.Kernel;

public sealed class TransformTests : EngineFixture
{
    [Theory]
    [InlineData(0, 0, 90)]
    [InlineData(30, 350, 10)]
    [InlineData(300, 90, 0)]
    [InlineData(10, 20, 200)]
    public void Angles_read_back_as_set(float x, float y, float z)
    {
        var item = new SceneObject("item").Transform;
        item.LocalEulerAngles = new Vector3(x, y, z);
        AssertNear(new Vector3(x, y, z), item.LocalEulerAngles);
    }

    [Fact]
    public void A_positive_turn_about_z_leads_from_x_to_y()
    {
        var item = new SceneObject("item").Transform;
        item.LocalEulerAngles = new Vector3(0, 0, 90);
        AssertNear(Vector3.UnitY, item.Right);
    }

    [Fact]
    public void A_new_parent_keeps_the_local_placement_unless_asked_for_the_worlds()
    {
        var parent = new SceneObject("parent").Transform;
        parent.Position = new Vector3(10, 0, 0);
        parent.LocalEulerAngles = new Vector3(0, 90, 0);
        parent.LocalScale = new Vector3(2);
        var child = new SceneObject("child").Transform;
        child.Position = new Vector3(1, 2, 3);

        // The parent doubles sizes, so the child's local scale must become a half for its world
        // scale to stay 1.
        child.SetParent(parent, keepWorld: true);
        AssertNear(new Vector3(1, 2, 3), child.Position);
        AssertNear(Vector3.One, child.WorldScale);

        child.SetParent(null, keepWorld: true);
        AssertNear(new Vector3(1, 2, 3), child.Position);

        // The child's local position is (1, 2, 3) again after leaving the parent. Without
        // keepWorld those numbers stay, and the child jumps in the world.
        child.SetParent(parent);
        AssertNear(new Vector3(1, 2, 3), child.LocalPosition);
    }

    /// <summary>
    /// For (1, 2, 3), of length 3.74, up to 0.0037 is allowed; for the angles (30, 350, 10) about
    /// 0.35.
    /// </summary>
    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.001f * Math.Max(1, expected.Length()), $"{expected} expected, {actual} found");
}
