/*
 * Checks how MenuSprites turns names from the content into resource paths and sprites, and what it
 * returns when there is no picture. The constructor registers the assets folder, and xUnit makes a
 * new instance for each test, so this happens before every one. Register and Make add one-pixel
 * sprites named after their path, so the Name of a result shows which path was looked up.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.UI.Tests;

public sealed class MenuSpritesTests : GameFixture
{
    public MenuSpritesTests() => UiResources.Register(Path.Combine(AppContext.BaseDirectory, "assets"));

    [Fact]
    public void A_missing_picture_shows_the_error_picture_and_one_warning()
    {
        // Drops what set-up logged, because the warnings are compared as a whole list: one for
        // each failed lookup, in order.
        LogLines.Clear();

        Assert.Same(MenuSprites.Instance.errorSprite, MenuSprites.GetManufacturerSprite("nobody"));
        Assert.Same(MenuSprites.Instance.errorSprite, MenuSprites.GetTierSprite("../../secrets"));

        string[] warnings = [.. LogLines.Where(line => line.Level == LogLevel.Warning).Select(line => line.Text)];
        Assert.Equal(
        [
            "[MenuSprites] Sprite not found for path:Sprites/Manufacturers/nobody",
            "[MenuSprites] Sprite not found for path:Sprites/Tiers/tier_../../secrets",
        ], warnings);
    }

    [Fact]
    public void Pictures_are_found_by_the_paths_of_the_content()
    {
        Register("Sprites/Map/race_7_small", "Sprites/Shop/silver_pack_1", "Sprites/Upgrades/exhaust_3");
        // Both names begin with "boss_1_", but just the second continues with the "n" of the
        // requested "boss_1_n". A lookup that took the first sprite of the sheet would fail here.
        GameEngine.Resources.Register<Sprite[]>("Sprites/spritesheet_name_boss", () => [Make("boss_1_kiln_name"), Make("boss_1_name")]);

        Assert.Equal("Sprites/Map/race_7_small", MenuSprites.GetMapSprite("race_7")!.Name);
        // No path for this boss is registered above, and the sprite's Name is the bare id, unlike
        // that of the race, which gets a folder and "_small".
        Assert.Equal("boss_5_vegas", MenuSprites.GetMapSprite("boss_5_vegas")!.Name);
        // Content and pictures use different words: cash_pack_1 is found as silver_pack_1, and
        // Intake level 3 as exhaust_3.
        Assert.Equal("Sprites/Shop/silver_pack_1", MenuSprites.GetIAPSprite("cash_pack_1").Name);
        Assert.Equal("Sprites/Upgrades/exhaust_3", MenuSprites.GetUpgradeSprite(UpgradeType.Intake, 3).Name);
        Assert.Equal("boss_1_name", MenuSprites.GetCharacterNameSprite("boss_1_n").Name);
        Assert.Equal("mechanic_big", MenuSprites.GetBigCharacterTemplate("mechanic")!.Spawn().Name);
    }

    [Fact]
    public void The_catalogue_comes_back_after_a_race()
    {
        var before = MenuSprites.Instance;
        // After CleanUp, reading Instance has to give a new, living object, not the one thrown
        // away.
        MenuSprites.CleanUp();
        Assert.NotSame(before, MenuSprites.Instance);
        Assert.True(MenuSprites.Instance.IsAlive());
    }

    [Fact]
    public void Out_of_range_values_give_something_harmless()
    {
        var sprites = MenuSprites.Instance;

        Assert.Equal("[gowh]", MenuSprites.GetCurrencyTextTag(CurrencyType.Premium, 1));
        Assert.Equal("", MenuSprites.GetCurrencyTextTag(CurrencyType.Cash, 5));
        // An unknown event falls back to an icon, while the currency value 7 below throws.
        Assert.Same(ArtFiles.Icon("race-event"), MenuSprites.GetGameEventSprite("unheard of"));
        Assert.Throws<ArgumentOutOfRangeException>(() => sprites.GetCurrencyIcon((CurrencyType)7));
    }

    private static void Register(params string[] paths)
    {
        foreach (var path in paths)
        {
            GameEngine.Resources.Register(path, () => Make(path));
        }
    }

    private static Sprite Make(string name) => new(Texture.FromPixels(new PixelImage(1, 1))) { Name = name };
}
