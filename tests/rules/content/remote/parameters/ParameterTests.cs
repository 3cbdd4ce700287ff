/*
 * Checks the settings and version numbers that come with the build, first with the settings
 * resource as the fixture provides it and then with that resource replaced, reading the values
 * back through ParameterManager, BuildInfo and ContentBundleController.
 */
using VortaRun.Engine;
using ZLT.ProjectPluginParameters;

namespace VortaRun.Rules.Tests;

public class ParameterTests : GameFixture
{
    [Fact]
    public void The_build_brings_its_settings_and_its_version()
    {
        ParameterManager parameters = ParameterManager.Instance;
        Assert.True(parameters.GetBool("versus_enabled"));
        Assert.False(parameters.GetBool("esrb"));
        Assert.Equal(5, parameters.GetAll(key => key.Contains("ads_admob_fs_video_")).Count);
        Assert.Null(parameters.Get("nothing"));
        Assert.True(HasLogged(LogLevel.Error, "No key configured: nothing"));

        Assert.Equal("1.0.0000", BuildInfo.version.ToString());
        Assert.Equal("N", BuildInfo.textureCompression);
        // The last part is raised by one and padded to four digits, so 34 becomes 0035, while 1.2
        // stays as it is.
        Assert.Equal("1.2.0035", new BuildVersion("1.2.34").IncrementBuild().ToString());
    }

    [Fact]
    public void A_build_without_settings_runs_on_what_is_built_in()
    {
        GameEngine.Resources.Register("project-plugin-params-current", () => "nowhere");
        Assert.False(ParameterManager.Instance.Has("config_url"));
        Assert.Empty(ParameterManager.Instance.GetAll(_ => true));
        Assert.EndsWith("/packages/", ContentBundleController.GetPath());
    }
}
