using VortaRun.Services;

namespace ZLT.Ads.Internal;

/// <summary>One of the device's own classes, whose static methods are called by name. Where it is missing, calls give nothing.</summary>
public sealed class AndroidJavaClassCustom
{
    private readonly Func<string, object?[], object?>? callStatic;

    public AndroidJavaClassCustom(string className)
    {
        callStatic = Hosted.Device.FindClass(className);
        if (callStatic == null)
        {
            Logger.LogWarning("Binding not loaded");
        }
    }

    public T? CallStatic<T>(string methodName, params object?[] args) => callStatic?.Invoke(methodName, args) is { } result ? (T)result : default;
}
