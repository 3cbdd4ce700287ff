/*
 * Carries the player out of a race and back to the menu scenes. The Play methods store the result,
 * hide the overlay and plan Play, which freezes the last picture, runs the animation and plans
 * Completed, which loads the interscene. From there the scene events drive it: the interscene
 * leads to ContinueLoading, and the menu or after-boss scene leads to Leave, which ends the
 * overlay. Alongside, the watch is told in every frame whether the menu load has started, and it
 * holds ForceLoad as a second way into that load.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Tells whether the race was won, and covers the way out of it.</summary>
public sealed class RaceFinishedOverlay : Component
{
    public const string PrefabPath = "Prefabs/RaceFinishedOverlay";

    private const float Depth = -300;
    private const int AnimationFrameRate = 30;
    private const int UsualFrameRate = 60;

    private readonly IntersceneWatch watch;
    private bool win;
    private bool menuLoadStarted;

    /// <summary>
    /// Built in the constructor because a field initializer cannot refer to the instance method
    /// ForceLoad.
    /// </summary>
    public RaceFinishedOverlay() => watch = new IntersceneWatch("[RaceFinishedOverlay] ", ForceLoad);

    /// <summary>What sweeps across the screen.</summary>
    public required Transform car { get; init; }

    public required Vector3 carFromPoint { get; init; }

    public required Vector3 carToPoint { get; init; }

    /// <summary>Carries the last picture of the race; it leans and grows.</summary>
    public required Transform spinGroup { get; init; }

    public required Snapshot lastPicture { get; init; }

    public required FinishDisplay resultPic { get; init; }

    public float dailyScale { get; init; } = 0.8f;

    public float dailyRotation { get; init; } = 8;

    /// <summary>The player left the race before its end.</summary>
    public bool hasQuit { get; set; }

    public static RaceFinishedOverlay? Create(bool daily)
    {
        // Spawning may yield null, and the caller then gets null too.
        var overlay = CreationHelper.Spawn<RaceFinishedOverlay>(PrefabPath, Vector3.Zero);
        if (overlay != null)
        {
            overlay.Transform.Position = new Vector3(0, 0, Depth);
            if (daily)
            {
                overlay.SetForDaily();
            }
        }
        return overlay;
    }

    public void PlayForWin(float delay) => Prepare(hasWon: true, delay);

    public void PlayForLoss(float delay) => Prepare(hasWon: false, delay);

    public void PlayForQuit(float delay)
    {
        // Set before the result is shown: ShowResult then leaves out the times, and
        // ContinueLoading goes to the menu even after a boss race.
        hasQuit = true;
        PlayForLoss(delay);
    }

    public void Show() => SetActive(true);

    public void SetActive(bool active) => Object.SetActive(active);

    protected override void OnCreated() => GameEngine.Scenes.Loaded.Add(SceneLoaded);

    protected override void OnFrame() => watch.Watch(menuLoadStarted);

    protected override void OnDestroyed() => GameEngine.Scenes.Loaded.Remove(SceneLoaded);

    private void SetForDaily()
    {
        // Multiplies the present scale, so a second call would shrink the words again (0.8, then
        // 0.64). Create calls it once, on a fresh overlay.
        resultPic.Words.LocalScale *= dailyScale;
        resultPic.Words.LocalEulerAngles = new Vector3(0, 0, dailyRotation);
    }

    private void Prepare(bool hasWon, float delay)
    {
        win = hasWon;
        // Hidden only until the delay has passed; Play shows it again first of all.
        SetActive(false);
        Invoke(Play, delay);
    }

    private void Play()
    {
        Show();
        ShowResult();
        car.LocalPosition = carFromPoint;
        // Has to happen before Completed loads the interscene, or the overlay would go with the
        // race scene and never hear that the next one has loaded.
        Object.Persist();
        CreationHelper.Spawn<ImprovedAudioSource>(GameSounds.RaceFinishedPath, Vector3.Zero)?.Object.Persist();
        Tweens.Sequence()
            .Insert(0.1, car.LocalMoveTo(carToPoint, 0.5).With(Ease.Linear))
            .Insert(0.1, spinGroup.RotateTo(new Vector3(0, 0, -4), 0.5).With(Ease.OutSine))
            .Insert(0.1, spinGroup.ScaleTo(1.2f, 0.5).With(Ease.OutSine))
            .Unscaled();
        GameEngine.Time.TargetFrameRate = AnimationFrameRate;
        // The tweens start at 0.1 and last 0.5, so they end at 0.6. They run unscaled while this
        // call follows the game's time, so in slowed time the load comes after the animation's
        // end, not during it.
        Invoke(Completed, 0.6f);
        AmbientAudio.Instance.Reset();
        Log.Info("Starting animation");
    }

    /// <summary>The race stops in its last picture, and the result stands where the player has just read it.</summary>
    private void ShowResult()
    {
        if (Camera.Main is { } film)
        {
            // The picture must be taken while the camera still works; only then is the camera
            // switched off.
            lastPicture.Take(film);
            film.Enabled = false;
        }
        var race = Race.current!;
        var (player, opponent) = (race.playerResult, race.opponentResult);
        if (hasQuit || player == null)
        {
            resultPic.Show(win, null, null, "");
            return;
        }
        // The gap is negative when the player was faster: 12300 against 12500 gives -200. Without
        // an opponent's result the subtraction yields null, not a number.
        resultPic.Show(win, player.timeMillis, player.timeMillis - opponent?.timeMillis, race.opponent?.Name ?? "");
    }

    private void Completed()
    {
        GameEngine.Time.TargetFrameRate = UsualFrameRate;
        Log.Info("Animation finished");
        Log.Info("Trying to load");
        GameEngine.Scenes.Load(SceneNames.Interscene);
    }

    private void SceneLoaded(string scene)
    {
        Log.Info($"Level loaded: {scene}");
        switch (scene)
        {
            case SceneNames.Interscene:
                // Until now the finish camera has slowed the time down, and all planned calls with it.
                GameEngine.Time.Scale = 1;
                AppStateEventDispatcher.WillRegainFocus.Fire();
                Log.Info("Attempting to clear");
                GameEngine.Resources.UnloadUnused();
                Log.Info("Cleared unused");
                ContinueLoading();
                break;
            case SceneNames.Menu or SceneNames.AfterBoss:
                Log.Info($"Attempting to destroy, Race.current.forfeited = {Race.current?.forfeited}");
                Leave();
                break;
            default:
                Log.Warning($"Loaded unsupported level: {scene}");
                break;
        }
    }

    private void ForceLoad()
    {
        // Drops calls still planned, so that a late Completed cannot load the interscene again on
        // top of the menu load.
        CancelInvoke();
        ContinueLoading();
    }

    private void ContinueLoading()
    {
        Log.Info("Continuing with load");
        menuLoadStarted = true;
        // Without a current race the comparison is false, and the menu is loaded.
        GameEngine.Scenes.LoadInBackground(
            Race.current?.RaceVariant == RaceVariant.Boss && !hasQuit ? SceneNames.AfterBoss : SceneNames.Menu);
    }

    /// <summary>Uncovers the menu; who left a race early sees an advertisement first, if there is one.</summary>
    private void Leave()
    {
        // The overlay stays up until AdBreak.Take calls Destroy back. With no current race it goes
        // at once.
        if (Race.current is { forfeited: true })
        {
            AdBreak.Take(this, Object.Destroy);
        }
        else
        {
            Object.Destroy();
        }
    }
}
