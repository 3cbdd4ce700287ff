/*
 * Shows one car of a pack with its tier, name and rating. Build creates the elements and the
 * component that holds them; a pack group then sets the width with SetRoom and the car with
 * SetCar. The last look drawn is remembered, so that the picture is renewed only when the car
 * looks different.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The car of a pack: its picture, and below it tier, name and rating.</summary>
public sealed class StarterPackCarGroup : Component
{
    /// <summary>The widths of a car that stands alone and of one beside a lootbox.</summary>
    private static readonly (float Alone, float Beside) Widths = ScreenLayout.IsWide ? (600, 420) : (560, 360);

    /// <summary>
    /// The look now in the picture; null until the first car is shown, which makes SetCar draw it.
    /// </summary>
    private CarDescriptor? shown;

    public required Stack place;

    public required CarPicture picture;

    /// <summary>Lies under the car in the colour of its tier.</summary>
    public required Picture pool;

    public required Picture carTierDisplay;
    public required Label carNameDisplay;
    public required Label carOverallDisplay;

    public static Stack Build(out StarterPackCarGroup group)
    {
        var (picture, tier) = (CarPicture.Create(Length.Fill, Length.Fill), Ui.Picture(null, 40, 40));
        var (name, rating) = (Ui.Text("", TextStyles.Title.Cut()), Ui.Text("", TextStyles.Won));
        // Stands before the picture in the overlay below, which puts the glow behind the car.
        var pool = Ui.Picture(Art.Glow(Color.White), 560, 300).At(Anchor.Center, 0, -40);
        var place = Ui.Column(-8, Ui.Over(pool, picture).Sized(Length.Fill, Length.Fill), Ui.Row(14, tier, name, rating)).Aligned(0.5f).Sized(Widths.Alone, Length.Fill);
        group = place.Object.AddComponent(new StarterPackCarGroup
        {
            place = place,
            picture = picture,
            pool = pool,
            carTierDisplay = tier,
            carNameDisplay = name,
            carOverallDisplay = rating,
        });
        return place;
    }

    public void SetCar(string? id)
    {
        // If no car is found, the one shown before stays, with its texts.
        if (CarManager.Instance.GetCar(id) is not { } car)
        {
            return;
        }
        var look = CarForSale.GetLook(car);
        if (shown?.IsSameVisually(look) != true)
        {
            shown = look;
            picture.Show(look);
        }
        // Set on each call, even when the picture is kept, since cars that look alike may differ
        // in tier, name or rating.
        pool.Color = Palette.TierLight(car.tier).WithAlpha(0.8f);
        carTierDisplay.Sprite = MenuSprites.GetTierSprite(car.tier);
        (carNameDisplay.Text, carNameDisplay.Color) = (car.displayName, CarTextColor.Of(car));
        (carOverallDisplay.Text, carOverallDisplay.Color) = ($"{car.ratingBase}", Palette.TierLight(car.tier));
    }

    /// <summary>
    /// Changes only the width; the picture fills whatever room the column has.
    /// </summary>
    public void SetRoom(bool besideLootbox) => place.Width = besideLootbox ? Widths.Beside : Widths.Alone;

    public void SetActive(bool active) => Object.SetActive(active);
}
