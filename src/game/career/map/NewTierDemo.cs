using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Presents a tier that has just opened, once: the map rolls there, its boss says hello, and new kinds of races are named.</summary>
internal sealed class NewTierDemo(MapTierList list)
{
    private const float RollTime = 5;
    private const int EventsWithoutPin = 2;

    /// <summary>The opened tier to which the map has not rolled yet.</summary>
    public int? pendingDemoTier { get; private set; } = RaceManager.Instance.GetLowestPendingDemoTier();

    public void PlayNewTierDemo()
    {
        var index = pendingDemoTier!.Value - 1;
        Log.Info($"Playing demo from tier {index}");
        MenuControl.InputSuppressed = true;
        list.SlowRoll(index, RollTime);
    }

    /// <summary>The map has come to the new tier.</summary>
    public void Finish(int tier)
    {
        MenuControl.InputSuppressed = false;
        RaceManager.Instance.ShownDemoForTier(tier);
        pendingDemoTier = null;
        Say(RaceManager.Instance.GetBossGroup(tier - 1).MainBossMapPicId, $"tier{tier}_boss_hello", () => InformAboutNewModes(tier));
    }

    private static void InformAboutNewModes(int tier)
    {
        if (tier == 2 && RemoteConfig.Instance.GameEventPinVariant != EventsWithoutPin)
        {
            Say(GameConstants.CharAgent, "popup_unlocked_limited", MonsterOffer);
        }
        else
        {
            MonsterOffer();
        }
    }

    private static void MonsterOffer() => TruckOffers.Add(MonsterOfferType.Single);

    /// <summary>Lets somebody say something; however the player goes on, the same follows.</summary>
    private static void Say(string character, string textId, Action next) => PopupManager.Say(
        character, new Question("popup_boss_hello_label", textId, PopupButtonParams.Orange("popup_ok", next)) { OnClose = next });
}
