using VortaRun.Services;

namespace ZLT.DeviceInfoGetter;

/// <summary>Describes the machine in one text.</summary>
public static class DeviceInfoGetter
{
    public static string GetDeviceInfo() => Hosted.Device.Description;
}
