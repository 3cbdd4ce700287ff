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

    public void LoadFromGoogleAction() => ReachAccount(() => Load(GameServices.ShowSelectGoogleSaveGameUI));

    /// <summary>Loads the account's copy, about which the player has been asked.</summary>
    public void LoadChosenAction() => ReachAccount(() => Load(GameServices.LoadChosenSnapshot));

    public void DeactivateLoadingPanel() => loadingPanel?.SetActive(false);

    public void OptionsSaveToGoogleAction() => TrySave(savingInOptionsSpinner, optionsConfirmationTick, TickInOptions);

    public void MainPaneSaveToGoogleAction()
    {
        if (TutorialManager.Instance.IsDone)
        {
            TrySave(savingInMainSpinner, mainConfirmationTick, TickInMain);
        }
    }

    // The player may be on any screen when another saved game turns up, and may not have seen the main one yet.
    protected override void OnCreated() => DistributedPrefs.SaveConflictEvent.Add(ShowConflict);

    protected override void OnDestroyed() => DistributedPrefs.SaveConflictEvent.Remove(ShowConflict);

    private static void ShowConflict() => (MenuControl.instance?.mainPane as MainPane)?.ShowSaveConflictWindow();

    private static void Tell(string bodyId) => PopupManager.CreateInfoPopup(null, null, "", bodyId);

    private void Load(Action<Action<bool>> load)
    {
        loadingPanel?.SetActive(true);
        load(isFine =>
        {
            DeactivateLoadingPanel();
            if (!isFine)
            {
                Tell("ui_cloud_unread");
            }
        });
    }

    /// <summary>Does what needs the player's account, after a sign-in if need be, or tells why it can't be done.</summary>
    private void ReachAccount(Action next)
    {
        if (!Device.IsConnected())
        {
            PopupManager.CreateNoNetPopup(null);
            return;
        }

        GameServices.SignInFirst(isSignedIn =>
        {
            if (!this.IsAlive())
            {
                return;
            }

            if (isSignedIn)
            {
                next();
            }
            else
            {
                Tell("ui_cloud_signed_out");
            }
        });
    }

    private void TrySave(SceneObject? spinner, SceneObject? tick, float tickSeconds)
    {
        if (TutorialManager.Instance.IsDone)
        {
            ReachAccount(() => StartCoroutine(Save(spinner, tick, tickSeconds)));
        }
        else
        {
            Tell("ui_saves_by_itself");
        }
    }

    private IEnumerator Save(SceneObject? spinner, SceneObject? tick, float tickSeconds)
    {
        UploadOutcome? outcome = null;
        spinner?.SetActive(true);
        SaveManager.Instance.SaveToGoogleDrive(force: true, UploadReason.Pressed, result => outcome = result);
        yield return Wait.Seconds(ShortestSpin);
        yield return LimitedWait.Until(() => outcome != null);
        spinner?.SetActive(false);
        if (outcome == UploadOutcome.Uploaded)
        {
            tick?.SetActive(true);
            yield return Wait.Seconds(tickSeconds);
            tick?.SetActive(false);
        }
        else if (outcome != UploadOutcome.AccountIsFurther)
        {
            Tell("ui_cloud_failed");
        }
    }
}
