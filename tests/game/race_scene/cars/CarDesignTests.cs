/*
 * Checks the drawn car designs against their own measures, and the names that content may use
 * against the names that can be drawn.
 */
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

public class CarDesignTests
{
    [Fact]
    public void Every_model_has_a_body_that_stands_over_its_wheels()
    {
        Assert.Equal(94, CarDesigns.Models.Count());
        foreach (string model in CarDesigns.Models)
        {
            var shape = CarDesigns.Find(model)!.Shape;
            var builder = new CarBody(shape);
            var (body, cabin) = (builder.BuildBody(3).Bounds, builder.BuildCabin(3).Bounds);

            Assert.InRange(body.Size.Z, shape.Length - 0.1f, shape.Length + 0.1f);
            Assert.InRange(cabin.Max.Y, shape.Height - 0.06f, shape.Height + 0.06f);
            // Twice the radius is the top of a wheel: with a radius of 0.35 the body has to reach
            // above 0.7.
            Assert.True(body.Max.Y > 2 * shape.WheelRadius, $"The wheels of {model} stick out of its body");
            Assert.True(body.Min.Y > 0.05f, $"{model} lies on the road");
        }
    }

    [Fact]
    public void The_police_drives_and_unknown_models_do_not()
    {
        Assert.NotNull(CarDesigns.Find("Police_1"));
        // An unknown model gives null and no exception, so callers have to check.
        Assert.Null(CarDesigns.Find("Car_65"));
    }

    /// <summary>The content check knows decals and body kits by their names alone.</summary>
    [Fact]
    public void What_content_can_name_is_what_is_drawn()
    {
        // A decal or body kit that is added to one list only fails here.
        Assert.Equal(DrawnNames.Decals, DecalPictures.Names);
        Assert.Equal(DrawnNames.BodyKits, CarModelPartGroup.Names);
    }
}
