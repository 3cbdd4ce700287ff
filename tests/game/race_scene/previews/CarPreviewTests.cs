/*
 * Runs a CarPreviewGenerator frame by frame and checks which pictures reach their receivers, how
 * the car stands in them and when their textures are released. xUnit creates the class anew for
 * each test, so the generator built in the constructor and the list of pictures start fresh. Order
 * queues a request whose callback appends to that list, and Frames lets the generator work. One
 * frame gets a request under way so that it can be cancelled or measured, and some thirty more let
 * the queue run empty.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

public class CarPreviewTests : LooksFixture
{
    private readonly List<(string Car, RenderTexture Picture)> pictures = [];
    private readonly CarPreviewGenerator generator;

    public CarPreviewTests() => generator = CarPreviewStage.Build();

    [Fact]
    public void Pictures_come_in_order_and_a_cancelled_one_leaves_the_others_alone()
    {
        var (first, second, third) = (Order("11"), Order("12"), Order("11"));
        Frames(1);
        // After one frame the first order is under way and this one still waits, so a queued
        // request is cancelled here, not a begun one.
        generator.CancelGenerating(second);
        Frames(30);

        Assert.Equal(["11", "11"], pictures.Select(picture => picture.Car));
        Assert.All(pictures, picture => Assert.Equal((640, 400, false), (picture.Picture.Width, picture.Picture.Height, picture.Picture.IsReleased)));
        Assert.False(generator.isGenerating);
        Assert.Null(SceneObject.FindFirst<CarModel>());
        // This picture has been delivered, so its descriptor matches no request any more and the
        // call ends in a log line.
        generator.CancelGenerating(first);
        Assert.True(HasLogged(LogLevel.Information, "Nothing to cancel by descriptor"));
        Assert.NotSame(first, third);
    }

    [Fact]
    public void A_cancelled_picture_is_released_and_the_next_one_taken()
    {
        var current = Order("11");
        Order("12");
        Frames(1);
        // Kept before the cancellation, so that the release is checked on the very texture that
        // was under way.
        var begun = generator.cam.Target!;
        generator.CancelGenerating(current);
        Frames(1);

        Assert.True(begun.IsReleased);
        Assert.Single(SceneObject.FindAll<CarModel>());
        Frames(30);
        Assert.Equal(["12"], pictures.Select(picture => picture.Car));
    }

    [Fact]
    public void A_failing_receiver_leaves_the_others_their_pictures()
    {
        // The two bad requests stand before the good one, so a queue that stopped at either would
        // leave 12 undelivered.
        generator.Generate(new CarDescriptor { id = "11" }, _ => throw new InvalidOperationException("No room"));
        generator.Generate(new CarDescriptor { id = "11" }, null);
        Order("12");
        Frames(30);

        Assert.Single(pictures);
        Assert.True(HasLogged(LogLevel.Error, "No room"));
        Assert.True(HasLogged(LogLevel.Error, "Callback can not be null, ignoring request"));
    }

    [Theory]
    [InlineData("11")]
    [InlineData("12")]
    public void No_roof_rises_out_of_the_picture(string carId)
    {
        var modelId = Garage.GetCar(carId)!.modelId;
        var probe = CarModel.Spawn(modelId)!;
        var top = probe.colorableRenderers.Max(part => part.Bounds.Max.Y);
        // The probe has to go first, or the search below could find it instead of the generator's
        // car.
        probe.Object.Destroy();
        Order(carId);
        Frames(1);

        var lowered = -SceneObject.FindFirst<CarModel>()!.Transform.LocalPosition.Y;
        // The car sinks by what its top exceeds 1.3312: a top of 1.4 gives 0.0688, a top of 1.3
        // gives 0.
        Assert.Equal(MathF.Max(top - 1.3312f, 0), lowered, 0.001);
    }

    [Fact]
    public void The_picture_has_larger_room_before_the_car_than_behind_it()
    {
        Order("11");
        Frames(1);

        var car = SceneObject.FindFirst<CarModel>()!;
        var seen = car.extentPoints.Select(point => generator.cam.WorldToViewport(car.Transform.ToWorld(point))).ToArray();
        // Viewport X runs from 0 to 1, so a car seen from 0.2 to 0.9 leaves 0.2 before it and 0.1
        // behind, a ratio of 2.
        var (before, behind) = (seen.Min(point => point.X), 1 - seen.Max(point => point.X));
        Assert.InRange(behind, 0, 0.15f);
        Assert.InRange(before / behind, 1.3f, 3);
    }

    [Fact]
    public void A_place_on_a_screen_lets_go_of_its_old_picture()
    {
        var picture = CarPicture.Create(300, 200);
        picture.fetcher.generatorOverride = generator;
        var renderer = picture.fetcher.carPreviewRenderer!;
        picture.Show("11");
        Assert.False(renderer.Enabled);
        Frames(10);
        var first = (RenderTexture)renderer.Material.MainTexture!;
        Assert.True(renderer.Enabled);

        picture.Show("12");
        // The old texture goes as soon as another car is wished for, with no frame in between.
        Assert.True(first.IsReleased);
        // Asked anew before the picture came, it shows the last wish only.
        picture.Show("11");
        Frames(30);
        var last = (RenderTexture)renderer.Material.MainTexture!;
        Assert.Equal("Car 11", last.Name);

        picture.Object.Destroy();
        Frames(1);
        Assert.True(last.IsReleased);
    }

    private CarDescriptor Order(string carId)
    {
        // Returned to the caller because CancelGenerating finds a request by its descriptor.
        var look = new CarDescriptor { id = carId };
        generator.Generate(look, picture => pictures.Add((carId, picture)));
        return look;
    }
}
