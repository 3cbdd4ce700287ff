using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>What stands behind the menu's buttons for the saved game in the player's account.</summary>
public sealed class LoadingSavingToGoogle : Component
{
    private const float ShortestSpin = 1;
    private const float TickInOptions = 2;
    private const float TickInMain = 5;

    /// <summary>Covers the menu while a saved game is being loaded.</summary>
    public SceneObject? loadingPanel;

    public SceneObject? savingInOptionsSpinner;
    public SceneObject? optionsConfirmationTick;
    public SceneObject? savingInMainSpinner;
    public SceneObject? mainConfirmationTick;
    public SceneObject? mainPaneSaveToGoogleButton;

    /// <summary>Fits the button to the tutorial, and tells which game goes on after a load.</summary>
    public void Init()
    {
        mainPaneSaveToGoogleButton?.SetActive(TutorialManager.Instance.IsDone);
        if (DistributedPrefs.wasSnapshotTaken is { } wasTaken)
        {
            DistributedPrefs.wasSnapshotTaken = null;
            Tell(wasTaken ? "ui_cloud_taken" : "ui_cloud_behind");
        }
    }

    public void SetMainPaneSaveButtonActive() => mainPaneSaveToGoogleButton?.SetActive(true);

    public void LoadFromGoogleAction()
    {
        loadingPanel?.SetActive(true);
        GameServices.ShowSelectGoogleSaveGameUI(_ => DeactivateLoadingPanel());
    }

    public void DeactivateLoadingPanel() => loadingPanel?.SetActive(false);

    public void OptionsSaveToGoogleAction() => TrySave(savingInOptionsSpinner, optionsConfirmationTick, TickInOptions);

    public void MainPaneSaveToGoogleAction()
    {
        if (TutorialManager.Instance.IsDone)
        {
            TrySave(savingInMainSpinner, mainConfirmationTick, TickInMain);
        }
    }

    private static void Tell(string bodyId) => PopupManager.CreateInfoPopup(null, null, "", bodyId);

    private void TrySave(SceneObject? spinner, SceneObject? tick, float tickSeconds)
    {
        if (!Device.IsConnected())
        {
            PopupManager.CreateNoNetPopup(null);
            return;
        }

        StartCoroutine(Save(spinner, tick, tickSeconds));
    }

    private IEnumerator Save(SceneObject? spinner, SceneObject? tick, float tickSeconds)
    {
        bool? isUploaded = null;
        spinner?.SetActive(true);
        SaveManager.Instance.SaveToGoogleDrive(force: true, outcome => isUploaded = outcome);
        yield return Wait.Seconds(ShortestSpin);
        yield return LimitedWait.Until(() => isUploaded != null);
        spinner?.SetActive(false);
        if (isUploaded != true)
        {
            Tell("ui_cloud_failed");
            yield break;
        }

        tick?.SetActive(true);
        yield return Wait.Seconds(tickSeconds);
        tick?.SetActive(false);
    }
}
