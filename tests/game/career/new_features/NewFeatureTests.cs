/*
 * Checks that the sign at the garage button appears when its trigger fires, wiggles after a pause,
 * survives a restart and stays away once the button was tapped.
 */
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

/// <summary>Signs at the buttons that lead to what the player has just earned.</summary>
public sealed class NewFeatureTests : CareerScreensFixture
{
    /// <summary>
    /// Searched anew at each use, so it also works after StartAgain; Single throws unless exactly
    /// one sign carries the trigger.
    /// </summary>
    private static NewFeatureIndicator GarageSign =>
        Menu.mainPane!.Object.GetComponentsInChildren<NewFeatureIndicator>().Single(item => item.triggers.Contains(NewFeatureTrigger.CarBought_Garage));

    [Fact]
    public void A_new_feature_is_shown_until_it_was_visited()
    {
        OpenMenu();
        Assert.False(GarageSign.pinIndicator.Object.IsActive);
        NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.CarBought_Garage);
        Assert.True(GarageSign.pinIndicator.Object.IsActive);
        Assert.False(Wiggles(seconds: 2.9f));
        Assert.True(Wiggles(seconds: 6));

        StartAgain(isKilled: false);
        OpenMenu();
        Assert.True(GarageSign.pinIndicator.Object.IsActive);
        Tap(GarageSign);
        Seconds(1);
        OpenMenu();
        Assert.False(GarageSign.pinIndicator.Object.IsActive);
        // After the visit the same trigger must not bring the sign back.
        NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.CarBought_Garage);
        Assert.False(GarageSign.pinIndicator.Object.IsActive);
        Assert.False(Wiggles(seconds: 12));
    }

    private static bool Wiggles(float seconds)
    {
        // The loop never stops early, so 6 seconds take 360 frames at 60 a second, and a second
        // call goes on where the first ended.
        var hasTurned = false;
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            Frames(1);
            hasTurned |= GarageSign.Transform.LocalEulerAngles.Z != 0;
        }
        return hasTurned;
    }
}
