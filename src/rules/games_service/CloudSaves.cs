using System.Text;
using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Json;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>The copy of the saved game in the player's account.</summary>
internal static class CloudSaves
{
    /// <summary>The <see cref="DistributedPrefs.DateKey"/> of the saved game that this device last brought to the account.</summary>
    public const string UploadDateKey = "GPSSNAP_DATE";

    private const string MainSaveName = "Main";
    private const int ListedSaves = 5;

    /// <summary>The preference that stands from the beginning of a new game until the account has been searched for an older one.</summary>
    private const string SearchPrefsKey = "CloudSearch";

    /// <summary>The preference that names the account whose copy the player has given up, until this device's game has replaced it.</summary>
    private const string ChoicePrefsKey = "CloudChoice";

    private static readonly PerRun<CloudState> Cloud = new(() => new CloudState());

    /// <summary>The race count of the saved game that was read from the account.</summary>
    public static string? Progress => Cloud.Value.snapProgress;

    /// <summary>Whether a saved game of the account has been taken over since the program started.</summary>
    public static bool WasLoaded => Cloud.Value.wasStateLoaded;

    /// <summary>Sends a saved game to the account. A copy there that records more races stays, and the player is asked which one to keep.</summary>
    public static void Save(string text, UploadReason reason, Action<UploadOutcome>? finished = null)
    {
        if (reason == UploadReason.Chosen)
        {
            GameEngine.Preferences.SetText(ChoicePrefsKey, Hosted.Games.Player?.Id ?? "");
        }

        if (!TutorialManager.Instance.IsDone)
        {
            finished?.Invoke(UploadOutcome.LessonsFirst);
            return;
        }

        var isStarting = GameServices.IsInLoader && !SaveManager.isForcedDelayedSave;
        if (!GameServices.IsPlayerAuthenticated || isStarting)
        {
            finished?.Invoke(UploadOutcome.Failed);
            return;
        }

        Log.Info($"SaveSnapshot, key = {MainSaveName}");
        SaveManager.isForcedDelayedSave = false;
        var date = GameEngine.Preferences.GetText(DistributedPrefs.DateKey);
        Open((game, copy, error) =>
        {
            if (game == null)
            {
                Finish(error);
            }
            else if (GameEngine.Preferences.GetText(ChoicePrefsKey) != Hosted.Games.Player?.Id && DistributedPrefs.IsFurther(ReadProgress(copy)))
            {
                Log.Info("The account's copy records more races and stays");
                // Nobody wants to hear this after every purchase.
                if (reason == UploadReason.Pressed || !Cloud.Value.hasAskedWhichToKeep)
                {
                    AskWhichToKeep(copy);
                }

                finished?.Invoke(UploadOutcome.AccountIsFurther);
            }
            else
            {
                Hosted.Games.WriteSavedGame(game, Encoding.UTF8.GetBytes(text)).Then(written => Finish(written.Error));
            }
        });

        void Finish(ServiceError? error)
        {
            Log.Info(error == null ? "Save snapshot success." : $"Save snapshot failed: {error.Message}");
            if (error == null)
            {
                GameEngine.Preferences.SetText(UploadDateKey, date);
                ForgetCopy();
            }

            finished?.Invoke(error == null ? UploadOutcome.Uploaded : UploadOutcome.Failed);
        }
    }

    /// <summary>A game begins anew, wholly or in part: the account may hold what was lost, or what was played on another device.</summary>
    public static void ExpectCopy()
    {
        ForgetCopy();
        GameEngine.Preferences.SetInt(SearchPrefsKey, 1);
    }

    /// <summary>The account's copy is no longer waited for, nor is anything decided about it.</summary>
    public static void ForgetCopy()
    {
        GameEngine.Preferences.Delete(SearchPrefsKey);
        GameEngine.Preferences.Delete(ChoicePrefsKey);
    }

    /// <summary>Offers the account's copy to a player whose game has begun anew; tries it once in each run.</summary>
    public static void OfferExpectedCopy()
    {
        CloudState state = Cloud.Value;
        if (state.hasSearched || !GameServices.IsPlayerAuthenticated || !GameEngine.Preferences.Has(SearchPrefsKey))
        {
            return;
        }

        state.hasSearched = true;
        Hosted.Games.ListSavedGames().Then(listed =>
        {
            if (!listed.IsSuccess)
            {
                Log.Info($"The account could not be searched: {listed.Error!.Message}");
            }
            else if (listed.Value.Any(game => game.Name == MainSaveName))
            {
                Open((game, copy, _) =>
                {
                    if (game != null)
                    {
                        AskWhichToKeep(copy);
                    }
                });
            }
            else
            {
                ForgetCopy();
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

    /// <summary>Reads the saved game of the account and starts the game anew with the better of both.</summary>
    public static void Load(Action<bool> finished)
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
        Open((game, copy, error) =>
        {
            state.isLoadingSnapshot = false;
            var reason = game == null ? error!.Message : UseSnapshot(copy);
            if (reason != null)
            {
                Log.Info($"Load snapshot failed: {reason}");
            }

            finished(reason == null);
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

    private static string? ReadProgress(string copy) => SaveManager.TryParse(copy)?.GetValueOrDefault(RaceManager.TotalRacesPrefsKey);

    private static void AskWhichToKeep(string copy)
    {
        ForgetCopy();
        Cloud.Value.hasAskedWhichToKeep = true;
        DistributedPrefs.SaveConflictDetected(JsonMapper.ToJson(new Dictionary<string, string> { [SaveManager.PrefsKey] = copy }));
    }

    private static SavedGame ChooseLater(SavedGame first, SavedGame second) =>
        second.ModifiedAt > first.ModifiedAt ? second : first;

    /// <summary>Hands the text to the saved games' arbitration and restarts; gives the reason why it can't.</summary>
    private static string? UseSnapshot(string text)
    {
        if (SaveManager.TryParse(text) is not { } blocks)
        {
            return "it is no saved game";
        }

        Cloud.Value.wasStateLoaded = true;
        Cloud.Value.snapProgress = blocks.GetValueOrDefault(RaceManager.TotalRacesPrefsKey);
        DistributedPrefs.loadedAndSnapshot = text;
        Global.ForceReload(loadFromManager: true);
        GameEngine.Preferences.Flush();
        GameEngine.Scenes.Load(0);
        return null;
    }

    private sealed class CloudState
    {
        public bool isLoadingSnapshot;
        public bool wasStateLoaded;
        public bool hasSearched;
        public bool hasAskedWhichToKeep;
        public string? snapProgress;
    }
}
