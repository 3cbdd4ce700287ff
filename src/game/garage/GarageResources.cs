namespace VortaRun.Game;

/// <summary>Makes everything loadable that the screens of cars ask for by path.</summary>
public static class GarageResources
{
    public static void Register()
    {
        CarModel.RegisterTemplates();
        CarModelPartGroup.RegisterTemplates();
        DecalPictures.Register();
        FilterItem.RegisterTemplate();
    }
}
