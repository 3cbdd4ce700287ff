using VortaRun.Engine;

namespace ZLT.Ads;

/// <summary>A plain sheet in place of an advertisement, with a button for each way it can end.</summary>
internal sealed class MockAd : Component
{
    public required string AdId { get; init; }

    public required bool IsRewarded { get; init; }

    public required Action<bool> Closed { get; init; }

    public static void Show(string adId, bool isRewarded, Action<bool> closed) =>
        new SceneObject("MockAd").AddComponent(new MockAd { AdId = adId, IsRewarded = isRewarded, Closed = closed }).Object.Persist();

    protected override void OnFrame()
    {
        float half = Screen.Width / 2f, fifth = Screen.Height / 5f;
        var all = new Rect(0, 0, Screen.Width, Screen.Height);
        if (!IsRewarded)
        {
            CloseIf(Overlay.Button(all, $"This is an interstitial\nAd unit: {AdId}"), isWatched: true);
            return;
        }

        var isSuccess = Overlay.Button(new Rect(0, 0, half, fifth), "Success");
        var isFailure = Overlay.Button(new Rect(half, 0, half, fifth), "Failure");
        // Pressed in vain, so that nothing below it is.
        Overlay.Button(all, $"This is a rewarded vid\nAd unit: {AdId}");
        CloseIf(isSuccess || isFailure, isSuccess);
    }

    private void CloseIf(bool isPressed, bool isWatched)
    {
        if (isPressed)
        {
            Object.Destroy();
            Closed(isWatched);
        }
    }
}
