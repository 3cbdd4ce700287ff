/*
 * Checks that starting the engine replaces a German number format on the current thread and on
 * threads made later.
 */
using System.Globalization;

namespace VortaRun.Engine.Tests.Kernel;

public sealed class CultureTests : EngineFixture
{
    [Fact]
    public void Numbers_look_the_same_in_every_country()
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        // Proves the German setting works first; otherwise the final check could pass without the
        // engine doing anything.
        Assert.Equal("3,5", 3.5.ToString());

        GameEngine.Start(Options);

        var elsewhere = "";
        var thread = new Thread(() => elsewhere = 3.5.ToString());
        thread.Start();
        thread.Join();
        Assert.Equal(("3.5", "3.5"), (3.5.ToString(), elsewhere));
    }
}
