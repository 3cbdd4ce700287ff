/*
 * Fits parts into a car's sockets and checks both sides of the exchange, the rarity in the socket
 * and the item in the inventory. DriveCar has to run before the screen opens; the item ids are
 * then built from the part type of socket 0, so they suit whichever kind of upgrade the screen
 * opened on. Choose only opens that socket and picks a card, and installing is a separate press.
 */
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

/// <summary>Fitting loose parts into a car, and taking them out again.</summary>
public sealed class SocketTests : GarageFixture
{
    private const string FastCar = "35";

    [Fact]
    public void A_part_is_fitted_replaced_and_taken_out()
    {
        DriveCar(FastCar, levels: 5);
        Open(PaneType.Upgrades);
        var part = Garage.GetCar(FastCar)!.upgradeGroups[Upgrades.currentUpgradeType].sockets[0].partType;
        // The D format writes the enum's number, so a part type with the value 3 gives sp_3_1 and
        // sp_3_3.
        var (common, rare) = ($"sp_{part:D}_1", $"sp_{part:D}_3");
        PlayerData.AddItem(common, 1);
        PlayerData.AddItem(rare, 1);
        var rating = Car.GetRating();

        Choose(common);
        Hand.Press(Upgrades.InstallSelectedSubPartAction);
        Assert.Equal((SubPartRarity.Common, false), (Fitted, PlayerData.HasItem(common, 1)));
        Assert.True(Car.GetRating() > rating);

        Choose(rare);
        Hand.Press(Upgrades.InstallSelectedSubPartAction);
        // The socket is taken, so installing only asks. The common part stays until the prompt is
        // confirmed, and is then lost and not returned to the inventory.
        Assert.Equal(SubPartRarity.Common, Fitted);
        Hand.Press(Upgrades.sockets.subPartReplacePrompt.ConfirmAction);
        Assert.Equal((SubPartRarity.Rare, false, false), (Fitted, PlayerData.HasItem(common, 1), PlayerData.HasItem(rare, 1)));

        OpenSocket();
        Hand.Press(Upgrades.RemoveSubPart);
        Answer("popup_buy");
        Assert.Equal((SubPartRarity.None, true), (Fitted, PlayerData.HasItem(rare, 1)));
        // The sum of both balances falls whichever currency the removal is paid in.
        Assert.True(PlayerData.Cash + PlayerData.PremiumCurrency < 2 * Plenty);
        Assert.Equal(rating, Car.GetRating());
    }

    [Fact]
    public void A_part_chosen_for_one_kind_of_upgrade_goes_into_no_other()
    {
        DriveCar(FastCar, levels: 5);
        Open(PaneType.Upgrades);
        var part = $"sp_{Garage.GetCar(FastCar)!.upgradeGroups[Upgrades.currentUpgradeType].sockets[0].partType:D}_4";
        PlayerData.AddItem(part, 1);
        Choose(part);

        // A card is chosen but not installed yet. Turning to another kind must drop the choice, or
        // the part could end up in a socket of the wrong type.
        Tap(Upgrades.buttonGroup.buttons.Single(button => button.upgradeType == UpgradeType.Turbo));
        Assert.Equal(UpgradeType.Turbo, Upgrades.currentUpgradeType);
        Assert.False(Upgrades.sockets.IsChoosing);
        Assert.False(Hand.CanPress(Upgrades.InstallSelectedSubPartAction));

        Assert.True(PlayerData.HasItem(part, 1));
        // Counting each rarity except None shows that the part landed in none of the car's
        // sockets.
        Assert.Equal(0, Car.GetSubPartsCountForRarities([.. Enum.GetValues<SubPartRarity>().Where(rarity => rarity != SubPartRarity.None)]));
    }

    [Fact]
    public void The_player_can_turn_to_another_socket_while_choosing_a_part()
    {
        DriveCar(FastCar, levels: 5);
        Open(PaneType.Upgrades);
        var part = $"sp_{Garage.GetCar(FastCar)!.upgradeGroups[Upgrades.currentUpgradeType].sockets[0].partType:D}_4";
        PlayerData.AddItem(part, 1);
        Choose(part);
        var preview = Upgrades.statDisplay.ratingDisplay!.upgradeGroup!;
        Assert.True(preview.IsActive);
        // The picker stays open for the new socket, but the preview has to go, since no card is
        // chosen for it yet.
        Tap(Upgrades.sockets.socketDisplays[1].socket);
        Assert.True(Upgrades.sockets.IsChoosing);
        Assert.False(preview.IsActive);
        Assert.True(Upgrades.sockets.socketDisplays[1].indicator.Object.IsActive);
    }

    private static SubPartRarity Fitted => Car.GetSubPartRarity(Upgrades.currentUpgradeType, 0);

    private static void OpenSocket() =>
        Tap(Upgrades.Object.GetComponentsInChildren<SubPartSocketDisplay>().First(display => display.socketIndex == 0));

    private static void Choose(string partId)
    {
        OpenSocket();
        // The picker needs a few frames to show its cards before one is looked up; First throws if
        // the card isn't there.
        Frames(5);
        Tap(Upgrades.sockets.subPartPicker.Object.GetComponentsInChildren<SubPartDisplay>().First(card => card.subPart!.invId == partId));
    }
}
