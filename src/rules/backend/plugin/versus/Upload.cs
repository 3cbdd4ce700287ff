using System.Collections;
using VortaRun.Engine;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>Something of one player's that is sent until the backend has confirmed it, with ever longer pauses between failures.</summary>
internal sealed class Upload(string playerId, Action<Upload> send)
{
    private const float ShortestPause = 3;
    private const float LongestPause = 300;

    private float pause = ShortestPause;
    private bool isGivenUp;

    /// <summary>Whether the backend may be acting on it right now.</summary>
    public bool IsUnderWay { get; private set; }

    /// <summary>Sends no more; what is under way still ends.</summary>
    public void GiveUp() => isGivenUp = true;

    public void Start()
    {
        if (isGivenUp || playerId != PlayFabAuthentication.PlayFabId)
        {
            return;
        }
        if (PlayFabHelper.CheckAccess() == ErrorType.None)
        {
            IsUnderWay = true;
            send(this);
        }
        else
        {
            StartLater(ShortestPause);
        }
    }

    public void Confirm() => IsUnderWay = false;

    public void Fail()
    {
        IsUnderWay = false;
        StartLater(pause);
        pause = Math.Min(pause * 2, LongestPause);
    }

    private void StartLater(float seconds)
    {
        PlayFabHelper.PlayFabController.StartCoroutine(Steps());

        IEnumerator Steps()
        {
            yield return Wait.RealSeconds(seconds);
            Start();
        }
    }
}
