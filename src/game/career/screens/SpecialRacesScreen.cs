/*
 * Lays out the screen with one card for each kind of special race in a row over a dimmed town.
 * Build makes the pane first, because the cards take their actions from it and their items are
 * collected in its raceItems. The daily card is built apart and has no lock. The other four go
 * through the local Add, which gives each a SpecialRacesRaceItem to switch its padlock, tick and
 * badge.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the screen of the races beside the career.</summary>
public static class SpecialRacesScreen
{
    private const float Height = 280;
    private const float Gap = 16;

    /// <summary>
    /// Five cards and four gaps take 5 × 240 + 4 × 16 = 1264 units on a wide layout and 5 × 176 +
    /// 64 = 944 on a narrow one, so a further card needs both widths checked.
    /// </summary>
    private static float Width => ScreenLayout.IsWide ? 240 : 176;

    public static SpecialRacesPane Build()
    {
        var background = MapTown.Build(out var town);
        var pane = new SpecialRacesPane { type = PaneType.SpecialRacesPane, bgRenderer = town, sponsoredRace = SponsoredRaceWindow.Build() };
        // Without a SpecialRacesRaceItem nothing greys this card, so its sign is dropped. Its
        // action is connected further down.
        var daily = CreateCard(MapItem.Type.RaceDaily, "map_label_daily", "map_desc_daily", out _);
        // The boss and tier numbers feed IsLocked. With boss 3 and tier 0 the limited races stay
        // locked while CurrentBoss is 0 to 3 and that group is not completed, and open once it
        // reaches 4.
        var row = Ui.Row(
            Gap,
            daily,
            Add(MapItem.Type.RaceModified, "map_label_limited", "map_desc_limited", boss: 3, tier: 0, NewFeatureTrigger.BossRaceWonID9, pane.SponsoredAction),
            Add(MapItem.Type.Minigame, "map_label_minigame", "map_description_minigame", boss: 1, tier: 0, NewFeatureTrigger.BossRaceWonID4, pane.MinigameAction),
            Add(MapItem.Type.GameEvent, "ui_live_events", "special_races_events", boss: 1, tier: 1, NewFeatureTrigger.BossRaceWonID13, pane.EventAction),
            Add(MapItem.Type.Versus, "versus_mode", "special_races_versus", boss: 3, tier: 1, NewFeatureTrigger.BossRaceWonID18, pane.VersusAction));
        var screen = Ui.Screen(
            "SpecialRaces",
            background,
            Ui.Block(Palette.Night.WithAlpha(0.55f), Length.Fill, Length.Fill),
            Ui.Text("", TextStyles.Title.Sized(50)).Localized("special_races_label").At(Anchor.UpperLeft, 40, -88),
            row.At(Anchor.Center, 0, -40));
        screen.Object.AddComponent(pane);
        daily.Calls(pane.DailyAction);
        NewFeatureIndicator.AddTo(daily, FeaturePin(), NewFeatureTrigger.SpecialRacesPane);
        return pane;

        // Padlock, tick and badge start hidden and stay so until CheckIfShouldBeGrayedOut runs on
        // the item.
        Pressable Add(MapItem.Type type, string nameId, string textId, int boss, int tier, NewFeatureTrigger feature, Action action)
        {
            var card = CreateCard(type, nameId, textId, out var sign);
            var padlock = Ui.Icon("lock", 34, Palette.Soft).At(Anchor.UpperRight, -14, -14).Hidden();
            var tick = Ui.Icon("check", 34, Palette.Fine).At(Anchor.UpperRight, -14, -14).Hidden();
            var completed = Ui.Badge(BadgeColor.Best, "").At(Anchor.Bottom, 0, -20);
            completed.Object.GetComponentInChildren<Label>()!.Localized("keys_done");
            card.Add(padlock);
            card.Add(tick);
            card.Add(completed.Hidden());
            var item = card.Object.AddComponent(new SpecialRacesRaceItem
            {
                type = type,
                pic = sign,
                bossBeatenToUnlock = boss,
                bossesTierToUnlock = tier,
                padlock = padlock,
                checkmark = tick,
                completed = completed,
            });
            NewFeatureIndicator.AddTo(card, FeaturePin(), feature);
            // Arguments are evaluated from left to right, so raceItems has the order of the cards,
            // without the daily one.
            pane.raceItems = [.. pane.raceItems, item];
            return card.Calls(action);
        }
    }

    private static Picture FeaturePin() => Ui.Dot(38).At(Anchor.UpperRight, 6, 6);

    private static Pressable CreateCard(MapItem.Type type, string nameId, string textId, out Picture sign)
    {
        // The RaceModified card borrows the icon of RaceLimited. The sign is handed out because
        // the item later changes its colour and greyscale.
        sign = Ui.Icon(MapItem.GetIcon(type == MapItem.Type.RaceModified ? MapItem.Type.RaceLimited : type), 92, Palette.Headlight);
        var name = Ui.Text("", TextStyles.Head.Sized(ScreenLayout.IsWide ? 32 : 22).Centered().Cut()).Localized(nameId).Wide(Length.Fill);
        var text = Ui.Text("", (TextStyles.Label with { Fit = TextFit.Wrap }).Centered()).Localized(textId).Wide(Length.Fill);
        var card = new SceneObject($"{type}").AddComponent(new Pressable { Width = Width, Height = Height });
        card.Add(Ui.Panel(Ui.Column(18, sign, name, text).Aligned(0.5f).Wide(Length.Fill)).Sized(Length.Fill, Length.Fill));
        return card;
    }
}
