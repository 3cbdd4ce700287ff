using System.Text;
using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>
/// The copy of the saved game in the player's account. It and this device's game replace each other only where one goes on from
/// the other; where both have gone on since they last met, the player chooses.
/// </summary>
internal static class CloudSaves
{
    private const string MainSaveName = "Main";
    private const int ListedSaves = 5;

    /// <summary>The preference that holds the mark of the copy that this device last brought to the account or took from it.</summary>
    private const string MetPrefsKey = "CloudMet";

    /// <summary>The preference that stands when this device's game has been played since then.</summary>
    private const string AheadPrefsKey = "CloudAhead";

    /// <summary>The preference that holds the mark of the last copy on its way to the account: its arrival may have gone unheard.</summary>
    private const string SentPrefsKey = "CloudSent";

    /// <summary>The preference that holds the mark of the copy that the player has given up, until this device's game has replaced it.</summary>
    private const string ChoicePrefsKey = "CloudChoice";

    /// <summary>The preference that stands from the beginning of a new game until it has met the account's copy.</summary>
    private const string SearchPrefsKey = "CloudSearch";

    /// <summary>The preference that names the player whose game this device holds.</summary>
    private const string OwnerPrefsKey = "CloudOwner";

    private static readonly PerRun<CloudState> Cloud = new(() => new CloudState());

    private enum Order
    {
        DeviceGoesOn,
        AccountGoesOn,
        Apart,
    }

    /// <summary>Whether a saved game of the account has been taken over since the program started.</summary>
    public static bool WasLoaded => Cloud.Value.wasStateLoaded;

    /// <summary>Whether the game on this device is that of the player who is signed in, as far as anybody knows.</summary>
    public static bool IsPlayersOwn => Owner == "" || Owner == Hosted.Games.Player?.Id;

    /// <summary>The player whose game this device holds; empty until somebody has signed in.</summary>
    public static string Owner
    {
        get => Prefs.GetText(OwnerPrefsKey);
        private set => Prefs.SetText(OwnerPrefsKey, value);
    }

    private static Preferences Prefs => GameEngine.Preferences;

    /// <summary>Sends a saved game to the account, unless the copy there is no earlier state of it: then the player hears of that.</summary>
    public static void Save(GameCopy copy, UploadReason reason, Action<UploadOutcome>? finished = null)
    {
        if (reason == UploadReason.Chosen && DistributedPrefs.Conflict is { } conflict)
        {
            Prefs.SetText(ChoicePrefsKey, conflict.Other.Mark);
        }

        if (!TutorialManager.Instance.IsDone)
        {
            finished?.Invoke(UploadOutcome.LessonsFirst);
        }
        else if (!GameServices.IsPlayerAuthenticated || GameServices.IsInLoader)
        {
            finished?.Invoke(UploadOutcome.Failed);
        }
        else
        {
            Meet(copy, reason, finished);
        }
    }

    /// <summary>Whether the account's copy goes on from this device's game, which nobody has played since.</summary>
    public static bool GoesOn(GameCopy copy) => Compare(copy, SaveManager.Instance.Copy, isWanted: false) == Order.AccountGoesOn;

    /// <summary>Somebody has played on this device.</summary>
    public static void NotePlayed() => Prefs.SetInt(AheadPrefsKey, 1);

    /// <summary>A game begins anew, wholly or in part: the account may hold what was lost, or what was played on another device.</summary>
    public static void ExpectCopy() => Prefs.SetInt(SearchPrefsKey, 1);

    /// <summary>Compares this device's game with the account's copy, once for each player who signs in during a run.</summary>
    public static void LookOnce()
    {
        CloudState state = Cloud.Value;
        if (Hosted.Games.Player?.Id is not { } player || player == state.lookedFor)
        {
            return;
        }

        (state.lookedFor, state.hasTold) = (player, false);
        DistributedPrefs.ClearSaveConflict();
        if (Owner == "")
        {
            Owner = player;
        }

        // To open a copy would make one.
        Hosted.Games.ListSavedGames().Then(listed =>
        {
            if (!listed.IsSuccess)
            {
                Log.Info($"The account could not be searched: {listed.Error!.Message}");
            }
            else if (TutorialManager.Instance.IsDone || listed.Value.Any(game => game.Name == MainSaveName))
            {
                Meet(SaveManager.Instance.Copy, UploadReason.Unasked, finished: null);
            }
        });
    }

    /// <summary>Lets the player pick a saved game, after which the game starts anew; told false when that has failed.</summary>
    public static void LetPlayerPick(Action<bool> finished) =>
        Hosted.Games.PickSavedGame(LocalizationManager.GetText("ui_load"), ListedSaves).Then(picked =>
        {
            if (picked.IsSuccess)
            {
                Load(finished);
            }
            else
            {
                Log.Info("Handling cancel or error");
                finished(picked.Error!.Kind == ServiceErrorKind.Refused);
            }
        });

    /// <summary>Reads the account's copy and starts the game anew with the one that goes on from the other, or lets the player choose.</summary>
    public static void Load(Action<bool> finished) => Read(finished, copy =>
    {
        switch (Compare(copy, SaveManager.Instance.Copy, isWanted: true))
        {
            case Order.Apart:
                Announce(copy);
                break;
            case Order.AccountGoesOn:
                DistributedPrefs.wasSnapshotTaken = true;
                Take(copy);
                break;
            default:
                DistributedPrefs.wasSnapshotTaken = false;
                SaveManager.Instance.SaveToGoogleDrive(force: true);
                GameEngine.Scenes.Load(0);
                break;
        }
    });

    /// <summary>Starts the game anew with the account's copy as it is by now; told false when it can't be read.</summary>
    public static void LoadChosen(Action<bool> finished) => Read(
        isFine =>
        {
            if (!isFine)
            {
                // The player has not got what was chosen, and is asked again.
                Cloud.Value.lookedFor = null;
            }

            finished(isFine);
        },
        Take);

    private static void Meet(GameCopy here, UploadReason reason, Action<UploadOutcome>? finished) => Open((game, text, error) =>
    {
        if (game == null)
        {
            Finish(error);
            return;
        }

        var copy = GameCopy.Read(text, GameEngine.Clock.ToLocal(game.ModifiedAt));
        var order = copy == null ? Order.DeviceGoesOn : Compare(copy, here, isWanted: false);
        if (order != Order.DeviceGoesOn)
        {
            Log.Info($"The account's copy stays: {order}");
            // Nobody wants to hear this after every purchase.
            if (reason != UploadReason.Unasked || !Cloud.Value.hasTold)
            {
                Announce(copy!);
            }

            finished?.Invoke(UploadOutcome.AccountIsFurther);
        }
        else if (reason == UploadReason.Unasked && copy?.Mark == here.Mark)
        {
            Finish(null);
        }
        else if (TutorialManager.Instance.IsDone && (reason != UploadReason.Unasked || IsPlayersOwn))
        {
            Log.Info($"SaveSnapshot, key = {MainSaveName}");
            Prefs.SetText(SentPrefsKey, here.Mark);
            Prefs.Flush();
            Hosted.Games.WriteSavedGame(game, Encoding.UTF8.GetBytes(here.Text)).Then(written => Finish(written.Error));
        }
        else
        {
            finished?.Invoke(UploadOutcome.Failed);
        }

        void Finish(ServiceError? problem)
        {
            Log.Info(problem == null ? "Save snapshot success." : $"Save snapshot failed: {problem.Message}");
            if (problem == null)
            {
                Prefs.Delete(SearchPrefsKey);
                NoteMeeting(here, isAhead: SaveManager.Instance.Copy.Mark != here.Mark);
            }

            finished?.Invoke(problem == null ? UploadOutcome.Uploaded : UploadOutcome.Failed);
        }
    });

    /// <summary>Tells which of the two games goes on from the other.</summary>
    /// <param name="isWanted">The player would like to have the account's.</param>
    private static Order Compare(GameCopy copy, GameCopy here, bool isWanted)
    {
        var mark = copy.Mark;
        if (mark == here.Mark)
        {
            return isWanted ? Order.AccountGoesOn : Order.DeviceGoesOn;
        }

        if (mark == Prefs.GetText(ChoicePrefsKey) && !isWanted)
        {
            return Order.DeviceGoesOn;
        }

        if (!IsPlayersOwn)
        {
            return Order.Apart;
        }

        var met = Prefs.GetText(MetPrefsKey);
        if (met == "" || mark == met || mark == Prefs.GetText(SentPrefsKey))
        {
            // Fewer races than before are a loss, and whoever has never met the copy knows nothing else about it.
            var isFurther = Prefs.Has(SearchPrefsKey) || copy.Races > here.Races;
            return !isFurther ? Order.DeviceGoesOn : isWanted ? Order.AccountGoesOn : Order.Apart;
        }

        return Prefs.Has(AheadPrefsKey) ? Order.Apart : Order.AccountGoesOn;
    }

    private static void Announce(GameCopy copy)
    {
        Cloud.Value.hasTold = true;
        DistributedPrefs.Announce(copy);
    }

    /// <summary>The account and this device hold the same game, but for what was played here meanwhile.</summary>
    private static void NoteMeeting(GameCopy copy, bool isAhead)
    {
        Prefs.SetText(MetPrefsKey, copy.Mark);
        if (!IsPlayersOwn && Hosted.Games.Player is { } player)
        {
            ScoreQueue.ChangePlayer(Owner, player.Id);
            Owner = player.Id;
        }

        Prefs.Delete(SentPrefsKey);
        Prefs.Delete(ChoicePrefsKey);
        if (!isAhead)
        {
            Prefs.Delete(AheadPrefsKey);
        }
    }

    /// <summary>Reads the account's copy for somebody who wants to play it; told false when there is none that reads.</summary>
    private static void Read(Action<bool> finished, Action<GameCopy> use)
    {
        CloudState state = Cloud.Value;
        if (state.isLoadingSnapshot || !GameServices.IsPlayerAuthenticated)
        {
            Log.Info("Load snapshot could not be started yet");
            finished(false);
            return;
        }

        Log.Info("Load snapshot started");
        state.isLoadingSnapshot = true;
        DistributedPrefs.ClearSaveConflict();
        Open((game, text, error) =>
        {
            state.isLoadingSnapshot = false;
            var copy = game == null ? null : GameCopy.Read(text, GameEngine.Clock.ToLocal(game.ModifiedAt));
            if (copy == null)
            {
                Log.Info($"Load snapshot failed: {error?.Message ?? "it is no saved game"}");
            }
            else
            {
                use(copy);
            }

            finished(copy != null);
        });
    }

    /// <summary>Opens the account's copy and reads it; without a game there is an error.</summary>
    private static void Open(Action<SavedGame?, string, ServiceError?> opened) =>
        Hosted.Games.OpenSavedGame(MainSaveName, ChooseLater).Then(found =>
        {
            if (!found.IsSuccess)
            {
                opened(null, "", found.Error);
                return;
            }

            Hosted.Games.ReadSavedGame(found.Value).Then(read =>
            {
                if (read.IsSuccess)
                {
                    opened(found.Value, Encoding.UTF8.GetString(read.Value), null);
                }
                else
                {
                    opened(null, "", read.Error);
                }
            });
        });

    private static SavedGame ChooseLater(SavedGame first, SavedGame second) =>
        second.ModifiedAt > first.ModifiedAt ? second : first;

    /// <summary>Starts the game anew with the account's copy.</summary>
    private static void Take(GameCopy copy)
    {
        Cloud.Value.wasStateLoaded = true;
        // From here on the game starts anew; a part of the copy that doesn't read is searched for again.
        SaveManager.SuppressSaves = true;
        Prefs.Delete(SearchPrefsKey);
        DistributedPrefs.loadedAndSnapshot = copy.Text;
        Global.ForceReload(loadFromManager: true);
        DistributedPrefs.PlayedAt = copy.PlayedAt;
        NoteMeeting(copy, isAhead: false);
        Prefs.Flush();
        GameEngine.Scenes.Load(0);
    }

    private sealed class CloudState
    {
        public bool isLoadingSnapshot;
        public bool wasStateLoaded;

        /// <summary>The player for whom both games have been compared in this run.</summary>
        public string? lookedFor;

        /// <summary>Whether that player has heard of another game in the account.</summary>
        public bool hasTold;
    }
}
