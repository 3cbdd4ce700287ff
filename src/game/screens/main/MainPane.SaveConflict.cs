/*
 * Lets the player choose in a popup between the game on this device and the save text pending in
 * DistributedPrefs. ShowSaveConflictWindow parses that text for the level and races named in the
 * question, and the answer runs OverwriteCurrentSave or KeepLocalSave. Both clear the conflict,
 * but loading does so only after the load has succeeded.
 */
using VortaRun.Engine;
using VortaRun.Game.Core;
using ZLT.Json;

namespace VortaRun.Game.UI;

// The choice between the game on this device and another saved one.
public sealed partial class MainPane
{
    private bool isShowingSaveConflict;

    public void ShowSaveConflictWindow()
    {
        if (isShowingSaveConflict || DistributedPrefs.pendingSave is not { } pending)
        {
            return;
        }
        Log.Info("Resolving save conflict");
        isShowingSaveConflict = true;
        var save = JsonMapper.ToObject(pending);
        var (level, races) = (ReadNumber(save, "playerlevel", 1), ReadNumber(save, "totalraces", 0));
        var popup = PopupManager.GetCleanPopup();
        popup.Init(KeepLocalSave);
        popup.HideLabel();
        popup.SetBodyExplicit(
            $"We have detected a stored level {level} save with {races} races. Do you want to load this save? "
            + "Note: your current progress on this device will be overwritten");
        popup.SetButtons(
            new PopupButtonParams(PopupButtonVariant.Grey, KeepLocalSave, true, "popup_no"),
            new PopupButtonParams(PopupButtonVariant.Orange, OverwriteCurrentSave, true, "popup_yes"));
    }

    public void OverwriteCurrentSave()
    {
        // A failed load returns here, before ClearSaveConflict, so the pending text is not dropped
        // and the scene is not loaded again.
        if (DistributedPrefs.pendingSave is not { } pending || !SaveManager.Instance.ForceLoadFromString(pending))
        {
            return;
        }
        DistributedPrefs.ClearSaveConflict();
        Global.ForceReload(loadFromManager: false);
        PopupManager.ClearAll();
        GameEngine.Scenes.Load(GameEngine.Scenes.ActiveName);
    }

    private static void KeepLocalSave()
    {
        DistributedPrefs.ClearSaveConflict();
        SaveManager.Instance.SaveToGoogleDrive(force: true);
    }

    /// <summary>
    /// Only a string that parses counts: "12" gives 12, while a bare JSON 12, an absent key or
    /// "abc" gives the value for missing.
    /// </summary>
    private static int ReadNumber(JsonData save, string key, int missing) =>
        save.Contains(key) && save[key].IsString && int.TryParse(save[key].GetString(), out var number) ? number : missing;
}
