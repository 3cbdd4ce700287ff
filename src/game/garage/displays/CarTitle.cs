/*
 * Builds the title of a car and fills it in. Build creates the labels empty, returns their layout
 * and gives the component through the out parameter; Show then writes all of them from one car and
 * its rating.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The name of the car on the stage: its maker small, its model large, its rating beside it.</summary>
public sealed class CarTitle : Component
{
    public required Label maker;
    public required Label model;
    public required RatingDisplay rating;

    /// <summary>The car that is named, and its rating.</summary>
    public (CarData Data, int Rating)? Shown { get; private set; }

    public static Stack Build(float width, out CarTitle title)
    {
        var maker = Ui.Text("", TextStyles.Text.In(Palette.Soft));
        var model = Ui.Text("", TextStyles.Display.Cut());
        var number = Ui.Text("", TextStyles.DisplayNumber);
        var row = Ui.Row(24, model, number);
        var column = Ui.Column(-14, maker, row).Sized(width, Length.Hug);
        title = column.Object.AddComponent(new CarTitle
        {
            maker = maker,
            model = model,
            rating = number.Object.AddComponent(new RatingDisplay { display = number, displayGroup = number.Transform }),
        });
        return column;
    }

    public void Show(CarData car, int shownRating)
    {
        Shown = (car, shownRating);
        // Splits at the first space only: "Aero GT Sport" gives the maker "Aero" and the model "GT
        // Sport". A name without a space goes whole into the model and leaves the maker empty.
        var parts = car.displayName.Split(' ', 2);
        (maker.Text, model.Text) = parts.Length > 1 ? (parts[0], parts[1]) : ("", car.displayName);
        model.Color = CarTextColor.Of(car);
        rating.Set(shownRating);
        rating.display.Color = Palette.TierLight(car.tier);
    }
}
