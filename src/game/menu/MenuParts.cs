/*
 * Holds the panes, windows, popups, bars, cameras and showcases of one menu in nullable fields, so
 * that menu code can reach a screen without searching the scene. MenuScene and the screen builders
 * it calls fill the fields one after another on a MenuControl. Until its step has run a field is
 * null, so code that runs during the build must allow for that. AllPanes gathers the fields typed
 * as panes into one sequence.
 */
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>What the menu scene is made of; its builder fills these.</summary>
public abstract class MenuParts : Component
{
    public Pane? mainPane;
    public Pane? profilePane;
    public Pane? optionsPane;
    public DealerPane? dealerPane;
    public UpgradePane? upgradePane;
    public CustomizeCarPane? carPane;
    public GaragePane? garagePane;
    public Pane? mapPane;
    public ShopPane? shopPane;
    public MechanicPane? mechanicPane;
    public Pane? resultsPane;
    public Pane? dailyPane;
    public BossCarPane? bossCarPane;
    public SocialRewardsPane? socialRewardsPane;
    public VersusPane? versusPane;
    public Pane? dailyRewardsPane;
    public Pane? dailyTasksPane;
    public Pane? gameEventsPane;
    public Pane? dailyVevarozirediz;
    public Pane? minigamePane;
    public Pane? betweenVipWindow;
    public SpecialRacesPane? specialRacesWindow;
    public BlueprintsPane? blueprintsWindow;
    public Pane? combiningLootboxWindow;

    /// <summary>
    /// From here on the fields hold windows and popups that are not panes, so AllPanes does not
    /// return them. The type decides this and not the name: betweenVipWindow above is a Pane and is
    /// returned.
    /// </summary>
    public DeliveryWindow? deliveryWindow;
    public NewCarWindow? newCarWindow;
    public Window? initialNameWindow;
    public QuickUpgradesWindow? quickUpgradesWindow;
    public RankingWindow? rankingWindow;
    /// <summary>
    /// Same type as rankingWindow; MenuScene builds this one with isMultiplayer set to true and the
    /// other with false.
    /// </summary>
    public RankingWindow? rankingWindowMultiplayer;
    public PromoPackWindow? promoPackWindow;
    public NotificationsPromptWindow? notifPromptWindow;
    public LootboxUnpackWindow? lootboxUnpackWindow;
    public Window? subPartMarketWindow;
    public Window? creditsWindow;
    public Window? raterWindow;
    public Window? improvedRaterWindow;
    public Window? specialOfferPopup;
    public PopupLevel? levelPopup;
    public Window? vipOfferWindow;
    public TapJoyResearchWindow? tapJoyResearchWindow;
    public NoFundsIapWindow? noFundsIapWindow;
    public MonsterTruckOfferWindow? monsterOfferWindow;
    public SpecialStartingOfferWindow? specialStartingOffer;
    public IAPUpgradeWindow? iAPUpgradeWindow;
    public Window? iapRetendtionWindow;

    /// <summary>Asks whether the player wants to leave the game.</summary>
    public SceneObject? quitConfirmPopup;

    /// <summary>Saves to the player's account and loads from it.</summary>
    public LoadingSavingToGoogle? loadingSavingToGoogle;

    public CarShowcase? mainShowcase;
    public CarShowcase? specialShowcase;

    /// <summary>Takes the pictures of cars that screens ask for.</summary>
    public CarPreviewGenerator? blueprintPreviewGenerator;

    /// <summary>The camera through which the menu is seen and touched.</summary>
    public Camera? mainCam;

    /// <summary>
    /// MenuScene gives it the same camera as mainCam, so the two must be replaced together.
    /// </summary>
    public STouchSCamController? touchController;

    /// <summary>The bar of a game without versus mode; see <see cref="newBar"/>.</summary>
    public InfoBar? oldBar;

    /// <summary>
    /// MenuScene builds it with hasVersus set to true, and oldBar with false; both exist in a built
    /// menu.
    /// </summary>
    public InfoBar? newBar;

    /// <summary>
    /// Reads the fields at the moment of the call, so a pane assigned afterwards is missing from a
    /// sequence obtained earlier.
    /// </summary>
    protected IEnumerable<Pane> AllPanes()
    {
        // The list is kept by hand: a new pane field must be added here too, or callers of
        // AllPanes will not see it.
        Pane?[] all =
        [
            mainPane, profilePane, optionsPane, dealerPane, upgradePane, carPane, garagePane, mapPane, shopPane, mechanicPane,
            resultsPane, dailyPane, bossCarPane, socialRewardsPane, versusPane, dailyRewardsPane, dailyTasksPane, gameEventsPane,
            dailyVevarozirediz, minigamePane, betweenVipWindow, specialRacesWindow, blueprintsWindow, combiningLootboxWindow,
        ];
        // OfType drops the null entries, so panes that have not been built are skipped.
        return all.OfType<Pane>();
    }
}
