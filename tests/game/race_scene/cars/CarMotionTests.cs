/*
 * Checks how a car model moves and looks: the lean and bobbing of its body, its driver, lamps,
 * decals and reflections. The constructor spawns a car, prepares its animations, sets it for a
 * race on tier 1 and runs a frame, so each test begins with a car at rest. The tests then call the
 * animation methods as a race would, and step frames before they read the body or the materials.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

public class CarMotionTests : LooksFixture
{
    private readonly CarModel car;

    public CarMotionTests()
    {
        car = CarModel.Spawn(Coupe)!;
        car.SetupAnims();
        car.SetForRace(1);
        Frames(1);
    }

    /// <summary>
    /// Brings the angle into the range from -180 to 180, so that 358 degrees read as -2. A raised
    /// nose is negative.
    /// </summary>
    private float Pitch => MathF.IEEERemainder(car.bodyGroup.LocalEulerAngles.X, 360);

    [Fact]
    public void The_nose_rises_with_the_revs_and_settles_when_they_fall()
    {
        Assert.Equal(0, Pitch, 0.001);
        for (var frame = 0; frame < 60; frame++)
        {
            // Called in each frame, as the lean builds up over many calls.
            car.AnimateForRevUp(1);
            Frames(1);
        }
        var revving = Pitch;
        Assert.True(revving < -1, $"The body leans by {revving} degrees");

        for (var frame = 0; frame < 60; frame++)
        {
            car.AnimateForRevDown();
            Frames(1);
        }
        Assert.Equal(0, Pitch, 0.001);
    }

    [Fact]
    public void Many_kicks_at_once_never_tip_the_body_over()
    {
        var strongest = 0f;
        car.AnimateForStart();
        for (var kick = 0; kick < 40; kick++)
        {
            car.AnimateForGearShift();
            car.EnableNitro();
            // Three frames are too few for the body to settle, so the 40 kicks pile up.
            Frames(3);
            strongest = MathF.Max(strongest, MathF.Abs(Pitch));
            Assert.Equal(0, car.bodyGroup.LocalEulerAngles.Y, 0.001);
        }
        // The lower bound shows that the kicks do move the body, the upper one that they don't add
        // up without limit.
        Assert.InRange(strongest, 2, 2.31f);

        Seconds(3);
        Assert.Equal(0, Pitch, 0.001);
        Assert.True(HasLogged(LogLevel.Information, "Flash"));
    }

    [Fact]
    public void The_body_bobs_only_once_the_car_drives()
    {
        var height = car.bodyGroup.LocalPosition.Y;
        Seconds(0.5f);
        Assert.Equal(height, car.bodyGroup.LocalPosition.Y);

        car.AnimateForStart();
        var heights = new HashSet<float>();
        for (var frame = 0; frame < 60; frame++)
        {
            Frames(1);
            heights.Add(car.bodyGroup.LocalPosition.Y);
        }
        // The set keeps different heights only, so more than 30 in 60 frames mean steady motion
        // and not a single jump.
        Assert.True(heights.Count > 30);
        Assert.All(heights, now => Assert.InRange(now, height - 0.02f, height + 0.02f));
    }

    [Fact]
    public void The_driver_is_seen_in_the_race_and_gone_in_the_menu()
    {
        var windows = car.Object.GetComponentsInChildren<MeshRenderer>().Single(part => part.SharedMaterial.Shader == Shader.CarGlass);
        // Reads the material anew at each call. Above 0 the driver shows through the glass, at 0
        // the seat looks empty.
        float Helmet() => windows.SharedMaterial.GetVector("_Driver").W;
        Assert.True(Helmet() > 0);

        car.SetForMenu();
        Assert.Equal(0, Helmet());

        car.EnableDriver();
        Assert.True(Helmet() > 0);
    }

    [Fact]
    public void Lamps_fade_behind_obstacles()
    {
        var camera = Add("camera", new Camera(), new GameCamera());
        camera.Transform.Position = new Vector3(0, 1, -10);
        var flares = car.Object.GetComponentsInChildren<CarFlare>().ToArray();
        Assert.Equal(2, flares.Length);
        // No frame has run since the camera came, so the lamps are still dark and have to fade in.
        Assert.All(flares, flare => Assert.Equal(0, flare.alpha));
        Seconds(1);
        Assert.All(flares, flare => Assert.Equal(1, flare.alpha, 0.01));

        var wall = Add("wall", new BoxCollider { Size = new Vector3(20, 20, 0.5f) });
        wall.Layer = Layers.FlareBlocking;
        // Between the camera at -10 and the car. The wall hides the lamps only because of its
        // layer.
        wall.Transform.Position = new Vector3(0, 0, -6);
        Seconds(0.5f);
        Assert.All(flares, flare => Assert.Equal(0, flare.alpha, 0.01));

        // What stands behind the viewer hides nothing.
        wall.Transform.Position = new Vector3(0, 0, -12);
        Seconds(0.5f);
        Assert.All(flares, flare => Assert.Equal(1, flare.alpha, 0.01));
    }

    [Fact]
    public void A_look_that_is_in_no_list_leaves_the_car_its_usual_one()
    {
        var car = CarModel.Spawn(Coupe)!;

        // None of these ids exists. The set-up has to get through them all the same and report the
        // decal.
        car.Setup(new CarDescriptor { id = "11", colorId = 900, decalId = "gone", decalColorId = 900, neonColorId = 900, partGroupId = "gone" });

        Assert.Contains(LogLines, line => line.Text.Contains("Decal not found: gone"));
        // Callers have to expect null here, whereas the number 999 still gives a car.
        Assert.Null(CarModel.Spawn("Car_gone"));
        Assert.NotNull(CarModel.Spawn("Car_999"));
    }

    [Fact]
    public void The_carrier_has_no_reflections_of_its_own()
    {
        var paint = car.colorableRenderers[0].SharedMaterial;
        var factory = paint.GetTexture("_EnvSide");
        // The constructor has already set the car for a race, so the warning below must come from
        // the second call.
        LogLines.Clear();
        car.SetForRace(6);
        Assert.NotNull(paint.GetTexture("_EnvSide"));
        Assert.NotSame(factory, paint.GetTexture("_EnvSide"));
        Assert.True(HasLogged(LogLevel.Warning, "Env textures unset for: 6"));
    }
}
