/*
 * Checks effects that change an item for a while or move it once: pulsing, shaking, following the
 * screen's edge, and lending items from a pool. Most tests look at the state left behind, because
 * a wrong resting scale, a drifting camera or a pool that runs dry would show later.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI.Tests;

public sealed class EffectTests : MenuFixture
{
    [Fact]
    public void A_pulse_ends_after_its_ways_and_can_be_taken_back()
    {
        // Each loop is one way of half a second: up to 1.05, back to 1, up again. Three ways
        // therefore end at the larger size, which stays until Deactivate.
        var item = new SceneObject("pulse").AddComponent(new PulsatingElement { isContinous = false, loops = 3, scaleTime = 0.5f });
        Seconds(0.5f);
        Assert.Equal(1.05f, item.Transform.LocalScale.X, 2);
        Seconds(5);
        Assert.Equal(1.05f, item.Transform.LocalScale.X, 2);

        item.Deactivate();
        Assert.Equal(Vector3.One, item.Transform.LocalScale);
    }

    [Fact]
    public void A_camera_shaken_twice_comes_to_rest_where_it_was()
    {
        var item = new SceneObject("camera");
        item.Transform.LocalPosition = new Vector3(1, 2, 3);
        var shaker = item.AddComponent<CameraShaker>();
        shaker.ShakeShake();
        Seconds(0.3f);
        // The second shake starts while the camera is displaced. If it took that place for its
        // home, the camera would come to rest beside (1, 2, 3).
        shaker.ShakeShake();
        Assert.NotEqual(new Vector3(1, 2, 3), item.Transform.LocalPosition);
        Seconds(1);
        Assert.Equal(new Vector3(1, 2, 3), item.Transform.LocalPosition);
    }

    /// <summary>
    /// Relative moves the part by a fixed 170.7, added on the right and subtracted on the left.
    /// Proportional multiplies instead: 300 × 4/3 = 400.
    /// </summary>
    [Theory]
    [InlineData(UIFloatingElement.UIFloatType.Relative, UIFloatingElement.UIFloatSide.Right, 470.7f)]
    [InlineData(UIFloatingElement.UIFloatType.Relative, UIFloatingElement.UIFloatSide.Left, 129.3f)]
    [InlineData(UIFloatingElement.UIFloatType.Proportional, UIFloatingElement.UIFloatSide.Left, 400)]
    public void A_part_placed_for_a_narrow_screen_follows_its_edge_once(
        UIFloatingElement.UIFloatType type, UIFloatingElement.UIFloatSide side, float expected)
    {
        var item = new SceneObject("part");
        item.Transform.LocalPosition = new Vector3(300, 0, 0);
        var floating = item.AddComponent(new UIFloatingElement { type = type, side = side });
        floating.AdjustPosition();
        Assert.Equal(expected, item.Transform.LocalPosition.X, 1);
    }

    [Fact]
    public void A_pool_makes_its_templates_in_turn_and_takes_items_back()
    {
        var templates = new[] { "a", "b", "c" }.Select(name => new Template(name, () =>
        {
            var copy = new SceneObject(name);
            copy.AddComponent<PoolItem>();
            return copy;
        })).ToArray();
        var pool = new SceneObject("pool").AddComponent(new InstancePool { templates = templates });
        pool.Init(5);
        // Five items from three templates: the order starts again after the last one.
        Assert.Equal("abcab", string.Concat(pool.poolItems.Select(item => item.Object.Name)));

        // Asking for index 9 in a pool of five logs an error but still hands out an item. Size
        // counts those left, so it drops to 4 until Remove gives the item back.
        var taken = pool.GetItem<PoolItem>(9)!;
        Assert.True(HasLogged(LogLevel.Error, "[Pool] Trying to pop over capacity in: pool"));
        Assert.Equal(("a", 4), (taken.Object.Name, pool.Size));
        taken.Remove();
        Assert.Equal(5, pool.Size);

        // Nothing is returned between the calls, so seven requests go beyond the five items and
        // must still not give null.
        for (var i = 0; i < 7; i++)
        {
            Assert.NotNull(pool.GetRandomItem<PoolItem>());
        }
    }
}
