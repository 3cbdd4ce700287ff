using System.Text;
using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>The copy of the saved game in the player's account.</summary>
internal static class CloudSaves
{
    /// <summary>The <see cref="DistributedPrefs.DateKey"/> of the saved game that this device last brought to the account.</summary>
    public const string UploadDateKey = "GPSSNAP_DATE";

    private const string MainSaveName = "Main";
    private const string ProgressBlock = "totalraces";
    private const int ListedSaves = 5;

    private static readonly PerRun<CloudState> Cloud = new(() => new CloudState());

    /// <summary>The race count of the saved game that was read from the account.</summary>
    public static string? Progress => Cloud.Value.snapProgress;

    /// <summary>Whether a saved game of the account has been taken over since the program started.</summary>
    public static bool WasLoaded => Cloud.Value.wasStateLoaded;

    /// <summary>Sends a saved game to the account, unless the player has none or the game is not ready for it.</summary>
    public static void Save(string text, Action<bool>? finished = null)
    {
        var isStarting = GameServices.IsInLoader && !SaveManager.isForcedDelayedSave;
        if (!GameServices.IsPlayerAuthenticated || isStarting || !TutorialManager.Instance.IsDone)
        {
            finished?.Invoke(false);
            return;
        }

        Log.Info($"SaveSnapshot, key = {MainSaveName}");
        SaveManager.isForcedDelayedSave = false;
        var date = GameEngine.Preferences.GetText(DistributedPrefs.DateKey);
        Hosted.Games.OpenSavedGame(MainSaveName).Then(opened =>
        {
            if (!opened.IsSuccess)
            {
                Finish(opened.Error);
                return;
            }

            Hosted.Games.WriteSavedGame(opened.Value, Encoding.UTF8.GetBytes(text)).Then(written => Finish(written.Error));
        });

        void Finish(ServiceError? error)
        {
            Log.Info(error == null ? "Save snapshot success." : $"Save snapshot failed: {error.Message}");
            if (error == null)
            {
                GameEngine.Preferences.SetText(UploadDateKey, date);
            }

            finished?.Invoke(error == null);
        }
    }

    /// <summary>Lets the player pick a saved game; told whether one was loaded, after which the game starts anew.</summary>
    public static void LetPlayerPick(Action<bool> finished) =>
        Hosted.Games.PickSavedGame("Select saved game", ListedSaves).Then(picked =>
        {
            if (picked.IsSuccess)
            {
                Load(finished);
            }
            else
            {
                Log.Info("Handling cancel or error");
                finished(false);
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
        Hosted.Games.OpenSavedGame(MainSaveName, ChooseLater).Then(opened =>
        {
            if (!opened.IsSuccess)
            {
                Finish(opened.Error!.Message);
                return;
            }

            Hosted.Games.ReadSavedGame(opened.Value).Then(read =>
                Finish(read.IsSuccess ? UseSnapshot(Encoding.UTF8.GetString(read.Value)) : read.Error!.Message));
        });

        void Finish(string? error)
        {
            state.isLoadingSnapshot = false;
            if (error != null)
            {
                Log.Info($"Load snapshot failed: {error}");
            }

            finished(error == null);
        }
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
        Cloud.Value.snapProgress = blocks.GetValueOrDefault(ProgressBlock);
        DistributedPrefs.loadedAndSnapshot = text;
        Global.ForceReload(loadFromManager: true);
        GameEngine.Scenes.Load(0);
        return null;
    }

    private sealed class CloudState
    {
        public bool isLoadingSnapshot;
        public bool wasStateLoaded;
        public string? snapProgress;
    }
}
