/*
 * Gathers the exhibits of all sheets into one list of names and build actions, which Gallery
 * filters by name and draws in this order.
 */
using VortaRun.UI;

namespace VortaRun.Studio;

/// <summary>Everything that the gallery shows.</summary>
internal static class Exhibits
{
    /// <summary>
    /// Names must differ, since Gallery uses each as scene name, player folder and PNG file name; a
    /// second one would overwrite the first picture. The kit screens are made inside lambdas, so
    /// that they are created only when their scene is built.
    /// </summary>
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("loading-picture", LoadingPicture.Show),
        .. StreetPicture.All,
        ("kit-buttons", () => Show(KitSheet.Buttons())),
        .. MenuSheet.All,
        .. StartSheet.All,
        .. PopupSheet.All,
        .. LessonSheet.All,
        .. MapSheet.All,
        .. DailySheet.All,
        .. EventSheet.All,
        .. ResultsSheet.All,
        .. GarageSheet.All,
        .. OfferSheet.All,
        .. ShopSheet.All,
        .. SuperPackSheet.All,
        .. VersusSheet.All,
        .. SocialSheet.All,
        .. LadderSheet.All,
        .. RoadSheet.All,
        .. LootboxSheet.All,
        .. PartsSheet.All,
        .. BlueprintSheet.All,
        .. CarSheet.All,
        .. TrackSheet.All,
        ("car-pictures", CarPictureSheet.Show),
        ("kit-controls", () => Show(KitSheet.Controls())),
        ("kit-signs", () => Show(KitSheet.Signs())),
        ("kit-pins", () => Show(KitSheet.Pins())),
    ];

    private static void Show(Element screen)
    {
        MenuCamera.Create(Palette.Asphalt);
        screen.Object.SetActive(true);
    }
}
