namespace VortaRun.Game.Tests;

public sealed class MenuPartsTests : CareerScreensFixture
{
    /// <summary>Whoever calls a part that was never built hears nothing, and the player presses in vain.</summary>
    [Fact]
    public void The_menu_has_all_its_parts() =>
        Assert.Empty(typeof(MenuParts).GetFields().Where(part => part.GetValue(Menu) == null).Select(part => part.Name));
}
