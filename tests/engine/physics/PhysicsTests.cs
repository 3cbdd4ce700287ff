/*
 * Checks ray casts against box colliders and the enter and exit reports of trigger volumes. Ray
 * tests place boxes around one fixed ray and ask Hit for the name it meets; they run no frames, so
 * moved colliders must count at once. Volume tests call AddVolume, which writes reports into the
 * fixture's Notes, and then advance the engine with Frames, since reports arise as frames run.
 */
using System.Numerics;

namespace VortaRun.Engine.Tests;

public sealed class PhysicsTests : EngineFixture
{
    /// <summary>
    /// Starts at z = -10 and runs towards positive z, so a box centred on the origin lies 10 units
    /// ahead.
    /// </summary>
    private static readonly Ray Ahead = new(new Vector3(0, 0, -10), Vector3.UnitZ);

    [Fact]
    public void A_ray_finds_the_nearest_collider_where_it_stands_now()
    {
        var far = AddBox("far", new Vector3(0, 0, 20));
        var near = AddBox("near", new Vector3(0, 0, 5));
        Assert.Equal("near", Hit());

        near.Transform.Position = new Vector3(3, 0, 5);
        Assert.Equal("far", Hit());
        far.Transform.Position = new Vector3(0, 0, 1);

        Assert.True(PhysicsWorld.RayCast(Ahead, 100, Layers.All, out var hit));
        // The box is one unit deep and centred at z = 1, so its front face is at 0.5, which is
        // 10.5 from the start at -10.
        Assert.Equal(10.5f, hit.Distance, 4);
        Assert.Equal(new Vector3(0, 0, 0.5f), hit.Point);
    }

    [Theory]
    [InlineData("disabled")]
    [InlineData("inactive")]
    [InlineData("destroyed")]
    [InlineData("other layer")]
    [InlineData("too far")]
    [InlineData("around the start")]
    public void What_a_ray_passes_by(string reason)
    {
        var box = AddBox("box", Vector3.Zero);
        Assert.Equal("box", Hit());
        switch (reason)
        {
            case "disabled": box.Enabled = false; break;
            case "inactive": box.Object.SetActive(false); break;
            case "destroyed": box.Object.Destroy(); break;
            case "other layer": box.Object.Layer = Layers.UI; break;
            // The front face is at 90.5, thus 100.5 from the start and just past the reach of 100.
            case "too far": box.Transform.Position = new Vector3(0, 0, 91); break;
            // Reaches from -15 to 15, so the ray begins inside the box, and that does not count as
            // a hit.
            case "around the start": box.Size = new Vector3(30); break;
        }

        Assert.Null(Hit());
    }

    [Fact]
    public void Turned_scaled_and_flat_boxes_are_hit_where_they_are()
    {
        var box = AddBox("box", new Vector3(1.2f, 0, 0));
        Assert.Null(Hit());

        // With size 2, the turned box reaches 1.414 to the side, from 1.2 past the ray at x = 0.
        // Unturned it ends at 0.2 and misses; scaled by 2 in x it reaches -0.8 and is hit, even
        // with no depth.
        box.Transform.EulerAngles = new Vector3(0, 0, 45);
        box.Size = new Vector3(2, 2, 1);
        Assert.Equal("box", Hit());
        box.Transform.EulerAngles = Vector3.Zero;
        Assert.Null(Hit());
        box.Transform.LocalScale = new Vector3(2, 1, 0);

        Assert.Equal("box", Hit());
    }

    [Fact]
    public void A_collider_that_jumps_over_a_volume_is_reported_in_and_out_once()
    {
        AddVolume();
        var car = AddBox("car", new Vector3(0, 0, -50));
        Frames(2);

        // No frame ever sees the car inside, so the path between two frames must be tested, not
        // only the places.
        car.Transform.Position = new Vector3(0, 0, 50);
        Frames(3);

        Assert.Equal(["car in", "car out"], Notes);
    }

    [Fact]
    public void Reports_come_once_and_only_while_scaled_time_runs()
    {
        AddVolume();
        var car = AddBox("car", Vector3.Zero);
        GameEngine.Time.Scale = 0;
        Frames(2);
        Assert.Empty(Notes);

        GameEngine.Time.Scale = 1;
        Frames(3);
        Assert.Equal(["car in"], Notes);
        car.Transform.Position = new Vector3(0, 0, 5);
        Frames(3);

        Assert.Equal(["car in", "car out"], Notes);
    }

    [Fact]
    public void A_collider_switched_off_inside_leaves_without_a_word_and_comes_in_again()
    {
        AddVolume();
        var car = AddBox("car", Vector3.Zero);
        Frames(1);

        car.Enabled = false;
        Frames(1);
        Assert.Equal(["car in"], Notes);
        car.Enabled = true;
        Frames(1);

        Assert.Equal(["car in", "car in"], Notes);
        // A name here would mean that something other than the car, such as the volume, had
        // stopped the ray.
        Assert.Null(Hit("car"));
    }

    private static BoxCollider AddBox(string name, Vector3 position)
    {
        var item = new SceneObject(name);
        item.Transform.Position = position;
        return item.AddComponent<BoxCollider>();
    }

    /// <summary>
    /// Gives null both when nothing is hit and when the first hit bears the excepted name; it does
    /// not look further behind that one.
    /// </summary>
    private static string? Hit(string? except = null) =>
        PhysicsWorld.RayCast(Ahead, 100, Layers.Mask(Layers.Default), out var hit) && hit.Object.Name != except ? hit.Object.Name : null;

    private void AddVolume()
    {
        var volume = new SceneObject("volume").AddComponent<TriggerVolume>();
        volume.Entered.Add(collider => Notes.Add($"{collider.Object.Name} in"));
        volume.Exited.Add(collider => Notes.Add($"{collider.Object.Name} out"));
    }
}
