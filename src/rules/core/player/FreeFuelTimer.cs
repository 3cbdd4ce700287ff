using System.Globalization;
using VortaRun.Engine;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>Fills the tank over time, also while the game is closed: an almost empty one faster.</summary>
public sealed class FreeFuelTimer : MonoSingleton<FreeFuelTimer>
{
    /// <summary>The preference that holds when the unit now refilling was begun; empty while the timer stands.</summary>
    public const string prefsKey = "FFT";

    private const int FastRefillsBelow = 2;

    private DateTime timerStart;
    private int currentRefillTime;

    public int BaseRefillSeconds { get; private set; }

    public int FastRefillSeconds { get; private set; }

    public bool IsRunning { get; private set; }

    /// <summary>Whole seconds until the next unit; negative when it is overdue.</summary>
    public int NextRefillSeconds
    {
        get => (int)(currentRefillTime - (GameEngine.Clock.LocalNow - timerStart).TotalSeconds);
        set => timerStart = GameEngine.Clock.LocalNow.AddSeconds(value - currentRefillTime);
    }

    public int GetRefillTime() => GetRefillTime(PlayerData.Fuel);

    /// <summary>Seconds that the next unit takes with so much in the tank.</summary>
    public int GetRefillTime(int currentFuel) => currentFuel < FastRefillsBelow ? FastRefillSeconds : BaseRefillSeconds;

    public int GetFullRefillTime()
    {
        if (FuelTank.UnlimitedFuel || PlayerData.isSubscriptionActive)
        {
            return 0;
        }

        var seconds = NextRefillSeconds;
        for (var fuel = PlayerData.Fuel + 1; fuel < PlayerData.MaxFuel; fuel++)
        {
            seconds += GetRefillTime(fuel);
        }

        return seconds;
    }

    public void StartTimer()
    {
        if (IsRunning)
        {
            RefreshTimer();
        }
        else
        {
            RestartTimer();
        }
    }

    /// <summary>Gives what has become due, and lets the timer run as long as there is room in the tank.</summary>
    public void Refresh()
    {
        if (FuelTank.IsFuelFull())
        {
            StopTimer();
        }
        else
        {
            StartTimer();
        }
    }

    public void RestartTimer()
    {
        currentRefillTime = GetRefillTime();
        NextRefillSeconds = currentRefillTime;
        Schedule();
        Save();
    }

    /// <summary>Brings the timer in line with the tank and the clock.</summary>
    public void RefreshTimer()
    {
        if (FuelTank.IsFuelFull())
        {
            StopTimer();
        }
        else if (NextRefillSeconds < 0)
        {
            TimerFinished();
        }
        else
        {
            // A clock set back would otherwise make the player wait longer than a whole unit takes.
            var left = Math.Min(NextRefillSeconds, GetRefillTime());
            currentRefillTime = GetRefillTime();
            NextRefillSeconds = left;
            Schedule();
        }
    }

    public void StopTimer()
    {
        IsRunning = false;
        CancelInvoke(TimerFinished);
    }

    public void Save() => GameEngine.Preferences.SetText(
        prefsKey, IsRunning ? timerStart.Ticks.ToString(CultureInfo.InvariantCulture) : "");

    public void Load()
    {
        var stored = GameEngine.Preferences.GetText(prefsKey);
        if (long.TryParse(stored, NumberStyles.Integer, CultureInfo.InvariantCulture, out var ticks)
            && ticks >= 0 && ticks <= DateTime.MaxValue.Ticks)
        {
            timerStart = new DateTime(ticks);
            IsRunning = true;
            RefreshTimer();
        }
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        BaseRefillSeconds = GameData.instance.fuelRefillSeconds;
        FastRefillSeconds = GameData.instance.fuelRefillFastSeconds;
        currentRefillTime = GetRefillTime();
        Load();
        PlayerData.ChangedEvent.Add(Refresh);
        AppStateEventDispatcher.WillRegainFocus.Add(Refresh);
    }

    protected override void OnPause(bool isPaused)
    {
        if (Global.PauseEventSuppressed)
        {
            return;
        }

        if (isPaused)
        {
            SetNotifs();
        }
        else
        {
            Refresh();
        }
    }

    protected override void OnQuit() => SetNotifs();

    /// <summary>Gives all units that have become due, and what is left over counts for the next one.</summary>
    private void TimerFinished()
    {
        var fuel = PlayerData.Fuel;
        var amount = 0;
        var elapsed = Math.Floor((GameEngine.Clock.LocalNow - timerStart).TotalSeconds) + 1;
        while (elapsed >= GetRefillTime(fuel + amount) && fuel + amount < PlayerData.MaxFuel)
        {
            elapsed -= GetRefillTime(fuel + amount);
            amount++;
        }

        currentRefillTime = GetRefillTime(fuel + amount);
        timerStart = GameEngine.Clock.LocalNow.AddSeconds(-elapsed);

        // Adding fuel makes all preferences durable: the new start must be among them, or a crash would pay twice.
        Save();
        FuelTank.AddFuel(amount, allowOverflow: false);
        RefreshTimer();
        Save();
    }

    private void Schedule()
    {
        IsRunning = true;
        Reinvoke(TimerFinished, NextRefillSeconds);
    }

    /// <summary>Lets the device tell when the tank will be full.</summary>
    private void SetNotifs()
    {
        if (!FuelTank.IsFuelFull())
        {
            DateTime fullAt = GameEngine.Clock.LocalNow.AddSeconds(GetFullRefillTime());
            Notifications.Instance.CreateNotification(
                "fuelrefill", fullAt, LocalizationManager.GetText("notif_fuel_refilled"), message: "");
        }
    }
}
