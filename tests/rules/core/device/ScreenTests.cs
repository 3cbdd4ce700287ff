/*
 * Checks how Device sorts a screen size into a shape and how it changes one side while keeping the
 * proportions; each test sets the size through Screen and reads the result back.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public class ScreenTests : GameFixture
{
    [Theory]
    [InlineData(2400, 1080, ScreenRatio.Ratio169, 2.222f, 2.222f)]
    [InlineData(1080, 2400, ScreenRatio.Ratio169, 2.222f, 0.45f)]
    [InlineData(1280, 800, ScreenRatio.Ratio1610, 1.6f, 1.6f)]
    [InlineData(960, 640, ScreenRatio.Ratio32, 1.5f, 1.5f)]
    [InlineData(1024, 768, ScreenRatio.Ratio43, 1.333f, 1.333f)]
    [InlineData(1000, 1000, ScreenRatio.Ratio43, 1, 1)]
    public void The_screen_has_one_of_four_shapes(int width, int height, ScreenRatio ratio, float aspect, float range)
    {
        Screen.SetSize(width, height);
        // The raw aspect is the longer side by the shorter, the UI range is width by height: 1080
        // by 2400 gives 2.222 and 0.45. A square fits no shape, so it falls to 4:3 with a warning.
        Assert.Equal(ratio, Device.ScreenAspect);
        Assert.Equal(aspect, Device.ScreenAspectRaw, 0.001f);
        Assert.Equal(range, Device.UIRange, 0.001f);
        Assert.Equal(aspect == 1, HasLogged(LogLevel.Warning, "Unsupported ratio"));
    }

    [Fact]
    public void Another_width_or_height_keeps_the_shape()
    {
        Screen.SetSize(1920, 1080);
        Device.SetScreenWidth(1000);
        // 1000 * 1080 / 1920 is 562.5, which ends as 562.
        Assert.Equal((1000, 562), (Screen.Width, Screen.Height));
        Screen.SetSize(1920, 1080);
        Device.SetScreenHeight(720);
        Assert.Equal((1280, 720), (Screen.Width, Screen.Height));
    }
}
