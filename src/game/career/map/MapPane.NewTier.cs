/*
 * Presents a newly opened tier: the map rolls to it, its boss greets the player, and an offer
 * follows. PlayNewTierDemo blocks input and starts the roll; SlowRollFinished must run afterwards,
 * as it gives input back and records the demo as shown. Say then chains the popups, each passing
 * on to the next step.
 */
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Store;
using VortaRun.Game.UI;

namespace VortaRun.Game.Career;

// A tier that has just opened is presented once.
public sealed partial class MapPane
{
    private const float RollTime = 5;
    private const int EventsWithoutPin = 2;

    /// <summary>The opened tier to which the map has not rolled yet.</summary>
    private int? pendingDemoTier;

    public void SlowRollFinished()
    {
        MenuControl.InputSuppressed = false;
        // Tiers count from 1 and indices from 0: index 1 gives tier 2 and the text
        // "tier2_boss_hello". The index is the map's current one, so it must already be that of
        // the tier rolled to.
        var tier = currentTierIndex + 1;
        RaceManager.Instance.ShownDemoForTier(tier);
        pendingDemoTier = null;
        Say(RaceManager.Instance.GetBossGroup(currentTierIndex).MainBossMapPicId, $"tier{tier}_boss_hello", InformAboutNewModes);
    }

    private static void MonsterOffer()
    {
        MonsterOffersManager.Instance.SetOfferToShow(MonsterOfferType.Single);
        MenuControl.instance!.ShowMonsterOffer("MapPane");
    }

    /// <summary>Lets somebody say something; however the player goes on, the same follows.</summary>
    private static void Say(string character, string textId, Action next)
    {
        var popup = PopupManager.GetCleanCharPopup();
        popup.Init(next);
        popup.SetPic(character);
        popup.SetLabel("popup_boss_hello_label");
        popup.SetBody(textId);
        popup.SetButtons(new PopupButtonParams(PopupButtonVariant.Orange, next, closeOnPress: true, "popup_ok"));
    }

    private void PlayNewTierDemo(int index)
    {
        Log.Info($"Playing demo from tier {index}");
        MenuControl.InputSuppressed = true;
        list.SlowRoll(index, RollTime);
    }

    private void InformAboutNewModes()
    {
        // Index 1 is the second tier. Only there does the agent speak before the offer, and not
        // under pin variant 2.
        if (currentTierIndex == 1 && RemoteConfig.Instance.GameEventPinVariant != EventsWithoutPin)
        {
            Say("agent", "popup_unlocked_limited", MonsterOffer);
        }
        else
        {
            MonsterOffer();
        }
    }
}
