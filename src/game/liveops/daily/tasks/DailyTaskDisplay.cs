/*
 * Shows one daily task as a row with its sign, words, progress and a mark for its reward. SetTask
 * and SetFocused each keep their part of the state and both end in RefreshUnderlay, so they can be
 * called in either order. A press does not change the row by itself; it passes the task's type to
 * the pane's FocusTask.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The line of one task: what is to be done and how far the player is.</summary>
public sealed class DailyTaskDisplay : Component
{
    /// <summary>
    /// SetTask looks the sign up without a fallback, so a type missing here, as Invalid is, would
    /// throw. A new type of task needs an entry.
    /// </summary>
    private static readonly Dictionary<DailyTaskType, string> Signs = new()
    {
        [DailyTaskType.QuickRace] = "race-street",
        [DailyTaskType.VersusRace] = "versus",
        [DailyTaskType.AnyRace] = "finish",
        [DailyTaskType.SpendFuel] = "fuel",
        [DailyTaskType.PerfectStart] = "perfect-start",
        [DailyTaskType.PerfectShift] = "perfect-shift",
        [DailyTaskType.Upgrade] = "mechanic",
        [DailyTaskType.Customize] = "paint",
        [DailyTaskType.TasksCompleted] = "tasks",
    };

    /// <summary>Lets a usual day's tasks stand below each other without scrolling.</summary>
    private const float Height = 56;

    private bool isFocused;

    /// <summary>The screen whose list this is.</summary>
    public required DailyTasksPane parent { get; init; }

    public required ListRow row { get; init; }

    /// <summary>Says that a reward waits.</summary>
    public required Picture gift { get; init; }

    public required Picture checkmark { get; init; }

    /// <summary>
    /// Invalid until the first SetTask; a press reports this value, so the task has to be set
    /// before the row can be of use.
    /// </summary>
    public DailyTaskType type { get; private set; } = DailyTaskType.Invalid;

    public DailyTaskStatus status { get; private set; }

    public static DailyTaskDisplay Create(DailyTasksPane parent)
    {
        var row = Ui.ListRow("tasks", "", leadsOn: false).Sized(Length.Fill, Height);
        // Both start hidden, and SetTask shows one at most: the gift while the status is
        // Completed, the checkmark once it is RewardCollected.
        var (gift, check) = (Ui.Icon("gift", 32, Palette.Act).Hidden(), Ui.Icon("check", 30, Palette.Fine).Hidden());
        row.Content.Add(gift);
        row.Content.Add(check);
        var display = row.Object.AddComponent(new DailyTaskDisplay { parent = parent, row = row, gift = gift, checkmark = check });
        row.Calls(display.PressAction);
        return display;
    }

    public void SetTask(DailyTask task)
    {
        (type, status) = (task.type, task.status);
        // The same number goes into the description and the progress. A counter of 2 with 5
        // required reads "2 / 5"; once the reward is collected, the progress is left blank.
        var target = task.Data.requiredCounter.ToString(CultureInfo.InvariantCulture);
        row.Sign!.Sprite = ArtFiles.Icon(Signs[type]);
        row.Words.Text = LocalizationManager.GetText(task.Data.descId, target);
        row.Value.Text = status == DailyTaskStatus.RewardCollected ? "" : $"{task.counter} / {target}";
        gift.Object.SetActive(status == DailyTaskStatus.Completed);
        checkmark.Object.SetActive(status == DailyTaskStatus.RewardCollected);
        RefreshUnderlay();
    }

    public void SetFocused(bool focused)
    {
        isFocused = focused;
        RefreshUnderlay();
    }

    public void PressAction() => parent.FocusTask(type);

    /// <summary>
    /// Focus comes before the status: a collected task looks selected while it has the focus and
    /// disabled again when it loses it.
    /// </summary>
    private void RefreshUnderlay() => row.State = isFocused ? RowState.Selected
        : status == DailyTaskStatus.RewardCollected ? RowState.Disabled
        : RowState.Normal;
}
