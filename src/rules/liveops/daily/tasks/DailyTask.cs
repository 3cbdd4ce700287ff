using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>How far a task of today is.</summary>
public enum DailyTaskStatus
{
    Active = 0,
    Completed = 1,
    RewardCollected = 2,
}

/// <summary>One of today's tasks and how far the player is with it.</summary>
public sealed class DailyTask(DailyTaskData data)
{
    /// <summary>Rewards that wait come first, collected ones last.</summary>
    public static readonly IComparer<DailyTask> DefaultComparer =
        Comparer<DailyTask>.Create((one, other) => one.Importance.CompareTo(other.Importance));

    public DailyTaskData Data { get; } = data;

    public DailyTaskType type => Data.type;

    public DailyTaskStatus status { get; private set; }

    public int counter { get; private set; }

    private (int, int) Importance => (
        status switch
        {
            DailyTaskStatus.Completed => 0,
            DailyTaskStatus.Active => 1,
            _ => 2,
        },
        Data.order);

    /// <summary>Counts an open task on; true when that has completed it.</summary>
    public bool IncrementCounter(int count)
    {
        if (status != DailyTaskStatus.Active)
        {
            return false;
        }
        counter = (int)Math.Clamp((long)counter + count, 0, Data.requiredCounter);
        if (counter == Data.requiredCounter)
        {
            status = DailyTaskStatus.Completed;
        }
        return status == DailyTaskStatus.Completed;
    }

    public void MarkRewardCollected() => status = DailyTaskStatus.RewardCollected;

    public void Reset() => (status, counter) = (DailyTaskStatus.Active, 0);

    public SaveContainer GetSave() => new() { type = type, status = status, counter = counter };

    public void Load(SaveContainer save) => (status, counter) = (save.status, Math.Clamp(save.counter, 0, Data.requiredCounter));

    /// <summary>What the saved game keeps of a task.</summary>
    public sealed class SaveContainer
    {
        [JsonAlias("t")]
        public DailyTaskType type;

        [JsonAlias("st")]
        public DailyTaskStatus status;

        [JsonAlias("c")]
        public int counter;
    }
}
