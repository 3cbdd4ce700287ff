using System.Text;
using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>
/// The copy of the saved game in the player's account. It and this device's game replace each other only where one goes on from
/// the other; where they have grown apart, the player chooses.
/// </summary>
internal static class CloudSaves
{
    private const string MainSaveName = "Main";
    private const int ListedSaves = 5;

    private static readonly PerRun<CloudState> Cloud = new(() => new CloudState());

    /// <summary>Whether a saved game of the account has been taken over since the program started.</summary>
    public static bool WasLoaded => Cloud.Value.wasStateLoaded;

    /// <summary>Sends a saved game to the account, unless it doesn't go on from the copy there: then the player hears of that.</summary>
    public static void Save(GameCopy device, UploadReason reason, Action<UploadOutcome>? finished = null)
    {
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
            Meet(device, reason, finished);
        }
    }

    /// <summary>Sends this device's game to the account in place of a copy that the player has rejected.</summary>
    public static void Replace(GameCopy rejected, Action<UploadOutcome> finished)
    {
        CloudHistory.GiveUp(rejected);
        Save(SaveManager.Instance.Copy, UploadReason.Pressed, finished);
    }

    /// <summary>Compares this device's game with the account's copy, once for each player who signs in during a run.</summary>
    public static void LookOnce()
    {
        CloudState state = Cloud.Value;
        if (Hosted.Games.Player?.Id is { } player && player != state.lookedFor)
        {
            (state.lookedFor, state.hasTold) = (player, false);
            DistributedPrefs.ClearSaveConflict();
            CloudHistory.NotePlayer(player);
            Look();
        }
    }

    /// <summary>Compares the two once more if the account has not answered the last time.</summary>
    public static void LookAgain()
    {
        if (Cloud.Value.isUnanswered)
        {
            Look();
        }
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
        var order = CloudHistory.Compare(copy, SaveManager.Instance.Copy, isWanted: true);
        if (order == GameOrder.Apart)
        {
            Announce(copy);
            return;
        }

        DistributedPrefs.wasSnapshotTaken = order == GameOrder.AccountGoesOn;
        if (order == GameOrder.AccountGoesOn)
        {
            Take(copy);
        }
        else
        {
            SaveManager.Instance.SaveToGoogleDrive(force: true);
            GameEngine.Scenes.Load(0);
        }
    });

    /// <summary>Starts the game anew with the account's copy as it is by now; told false when it can't be read.</summary>
    public static void LoadChosen(Action<bool> finished) => Read(
        isFine =>
        {
            if (!isFine)
            {
                // The player has not got what was chosen, and is asked again.
                (Cloud.Value.isUnanswered, Cloud.Value.hasTold) = (true, false);
            }

            finished(isFine);
        },
        Take);

    private static void Look()
    {
        CloudState state = Cloud.Value;
        state.isUnanswered = false;
        // To open a copy would make one.
        Hosted.Games.ListSavedGames().Then(listed =>
        {
            if (!listed.IsSuccess)
            {
                Log.Info($"The account could not be searched: {listed.Error!.Message}");
                state.isUnanswered = true;
            }
            else if (TutorialManager.Instance.IsDone || listed.Value.Any(game => game.Name == MainSaveName))
            {
                Meet(SaveManager.Instance.Copy, UploadReason.Unasked, finished: null);
            }
        });
    }

    private static void Meet(GameCopy device, UploadReason reason, Action<UploadOutcome>? finished) => Open((game, account, error) =>
    {
        var isUnasked = reason == UploadReason.Unasked;
        if (game == null)
        {
            Finish(error);
        }
        else if (account != null && CloudHistory.Compare(account, device) != GameOrder.DeviceGoesOn)
        {
            Log.Info("The account's copy stays");
            // Nobody wants to hear this after every purchase.
            if (!isUnasked || !Cloud.Value.hasTold)
            {
                Announce(account);
            }

            finished?.Invoke(UploadOutcome.AccountIsFurther);
        }
        else if (isUnasked && account?.Mark == device.Mark)
        {
            Finish(null);
        }
        else if (isUnasked && account != null && CloudHistory.IsUnplayedSince(account))
        {
            // A newer program or other content may write the same game in another way, which is no news for other devices.
            finished?.Invoke(UploadOutcome.Uploaded);
        }
        else if (!TutorialManager.Instance.IsDone || (isUnasked && !CloudHistory.IsPlayersOwn))
        {
            finished?.Invoke(UploadOutcome.Failed);
        }
        else
        {
            Log.Info($"SaveSnapshot, key = {MainSaveName}");
            CloudHistory.NoteSent(
                device, () => Hosted.Games.WriteSavedGame(game, Encoding.UTF8.GetBytes(device.Text)).Then(written => Finish(written.Error)));
        }

        void Finish(ServiceError? problem)
        {
            Log.Info(problem == null ? "Save snapshot success." : $"Save snapshot failed: {problem.Message}");
            Cloud.Value.isUnanswered = problem != null;
            if (problem == null)
            {
                CloudHistory.NoteUploaded(device);
            }

            finished?.Invoke(problem == null ? UploadOutcome.Uploaded : UploadOutcome.Failed);
        }
    });

    private static void Announce(GameCopy copy)
    {
        Cloud.Value.hasTold = true;
        DistributedPrefs.Announce(copy);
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
        Open((_, copy, error) =>
        {
            state.isLoadingSnapshot = false;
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

    /// <summary>Opens the account's copy and reads it; without a game there is an error, and without a copy it holds something else.</summary>
    private static void Open(Action<SavedGame?, GameCopy?, ServiceError?> opened) =>
        Hosted.Games.OpenSavedGame(MainSaveName, ChooseLater).Then(found =>
        {
            if (!found.IsSuccess)
            {
                opened(null, null, found.Error);
                return;
            }

            SavedGame game = found.Value;
            Hosted.Games.ReadSavedGame(game).Then(read =>
            {
                if (read.IsSuccess)
                {
                    opened(game, GameCopy.Read(Encoding.UTF8.GetString(read.Value), GameEngine.Clock.ToLocal(game.ModifiedAt)), null);
                }
                else
                {
                    opened(null, null, read.Error);
                }
            });
        });

    private static SavedGame ChooseLater(SavedGame first, SavedGame second) =>
        second.ModifiedAt > first.ModifiedAt ? second : first;

    /// <summary>Starts the game anew with the account's copy.</summary>
    private static void Take(GameCopy copy)
    {
        Cloud.Value.wasStateLoaded = true;
        // From here on the game is starting.
        SaveManager.SuppressSaves = true;
        CloudHistory.Take(copy, () =>
        {
            DistributedPrefs.loadedAndSnapshot = copy.Text;
            Global.ForceReload(loadFromManager: true);
            DistributedPrefs.PlayedAt = copy.PlayedAt;
        });
        GameEngine.Preferences.Flush();
        GameEngine.Scenes.Load(0);
    }

    private sealed class CloudState
    {
        public bool isLoadingSnapshot;
        public bool wasStateLoaded;

        /// <summary>The player for whom both games have been compared in this run.</summary>
        public string? lookedFor;

        /// <summary>Whether the account has left the last comparison unanswered.</summary>
        public bool isUnanswered;

        /// <summary>Whether the player has heard of another game in the account.</summary>
        public bool hasTold;
    }
}
