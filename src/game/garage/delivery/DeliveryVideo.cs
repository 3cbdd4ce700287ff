using VortaRun.Rules;
using ZLT.Ads;

namespace VortaRun.Game;

/// <summary>Hurries the one delivery that it was asked for: the player may turn to another before the video opens.</summary>
internal sealed class DeliveryVideo
{
    private VideoRequest? request;

    public void Watch(Action shorten)
    {
        var wanted = new VideoRequest(AdSlot.SKIP, shorten);
        wanted.Start();
        if (wanted.IsPending)
        {
            request = wanted;
        }
    }

    public void Cancel() => request?.Cancel();
}
