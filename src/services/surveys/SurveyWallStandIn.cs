/*
 * Offers one survey a day and pays for it with an event. InitPlacement tells whether a survey is
 * waiting, ShowSurveyWall puts it before the player, and an accepted answer goes to Reward, which
 * picks the payout and stores the day. The stored day and profile flag are shared by all three:
 * they decide availability, the question shown and the amount.
 */
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>A survey wall with one short survey a day, the first of which asks for the player's profile.</summary>
public sealed class SurveyWallStandIn : StandIn, ISurveyWall
{
    private const string Currency = "Gold";

    private readonly ServiceStore<Stored> store;
    private string title = "Surveys";
    private bool isConfigured;

    public SurveyWallStandIn(ServiceEnvironment environment)
        : base(environment) => store = new ServiceStore<Stored>(environment, "surveys");

    public GameEvent Opened { get; } = new();

    public GameEvent Dismissed { get; } = new();

    public GameEvent<SurveyReward> RewardReceived { get; } = new();

    /// <summary>
    /// Tests for a different day, not a later one, so a clock set back to another day opens a
    /// survey too.
    /// </summary>
    private bool HasSurvey => store.Content.Day != Today;

    public void Configure(string apiToken)
    {
        Note("configure");
        isConfigured = true;
    }

    public void SetUniqueUserIdentifier(string id) => Note("set user identifier");

    public void Customize(string barText, string barTextColor, string barColor)
    {
        Note($"title {barText}");
        title = barText;
    }

    /// <summary>
    /// Before Configure the code is -1 and no survey is available, whatever the stored day says.
    /// </summary>
    public ServiceCall<SurveyPlacement> InitPlacement(string placementId) => Answer(
        "init placement",
        () => new SurveyPlacement(placementId, isConfigured ? 0 : -1, isConfigured && HasSurvey, HasSurvey && !store.Content.IsProfileDone));

    public ServiceCall<bool> ShowSurveyWall(string placementId) => AskPlayer(
        "show",
        () =>
        {
            // Fires while the screen is being built; Dismissed follows once there is an answer,
            // whether the player sent the survey or gave up.
            Opened.Fire();
            return new ServiceScreen(title, store.Content.IsProfileDone ? "service_survey_cars" : "service_survey_you")
            {
                Lines = [new ServiceLine("service_survey_lot"), new ServiceLine("service_survey_little"), new ServiceLine("service_survey_quiet")],
                Choice = ServiceChoice.One,
                Accept = "ui_send",
                Close = "service_give_up",
            };
        },
        answer =>
        {
            Dismissed.Fire();
            // The same survey may have been opened twice.
            if (answer.Accepted && HasSurvey)
            {
                // Reward stores today's date at once, so a second screen accepted on the same day
                // finds HasSurvey false and earns nothing, though its call still returns true.
                var reward = Reward();
                Report(() => RewardReceived.Fire(reward));
            }
            return answer.Accepted;
        });

    private SurveyReward Reward()
    {
        // The payout must be chosen before the profile flag is set below. The first survey
        // answered pays 5 as ProfileComplete and later ones pay 12 as SurveyComplete.
        var reward = store.Content.IsProfileDone
            ? new SurveyReward(SurveyPayout.SurveyComplete, Currency, 12)
            : new SurveyReward(SurveyPayout.ProfileComplete, Currency, 5);
        (store.Content.IsProfileDone, store.Content.Day) = (true, Today);
        store.Save();
        return reward;
    }

    private sealed class Stored
    {
        public bool IsProfileDone { get; set; }

        /// <summary>The last day on which a survey was answered.</summary>
        public int Day { get; set; }
    }
}
