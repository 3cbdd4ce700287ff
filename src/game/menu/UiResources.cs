using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Makes everything loadable that the menus ask for by path, and gives the rules a way to the player.</summary>
public static class UiResources
{
    public static void Register(string assetsFolder)
    {
        IMenu.Current = new PlayerScreen();
        ArtFiles.Register(assetsFolder);
        GameLanguages.Register(new TextFolder(Path.Combine(assetsFolder, "texts")));
        GamePictures.Register();
        InlinePictures.Register(assetsFolder);
        PopupBuilder.Register();
        MapItemTemplates.Register();
        ForceVersionPopup.Register();
        AgeWindowBuilder.Register();
        GarageResources.Register();
        DailyScreen.Register();
        ProfileScreen.Register();
    }
}
