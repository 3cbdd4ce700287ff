/*
 * Holds the services to common promises: a call ends exactly once, on a later frame, whether it
 * succeeds, is refused, fails or has no connection. The table Calls gives for each name the
 * service whose Control sets the behaviour and a way to start a call that reports its end. The
 * theory runs each entry through all modes, with a restart in between. Further tests cover delays,
 * failure codes and the network switch.
 */
using VortaRun.Engine;

namespace VortaRun.Services.Tests;

/// <summary>What every service promises, whatever it does.</summary>
public sealed class ContractTests : ServicesFixture
{
    /// <summary>
    /// Both parts are functions, looked up when used, because a restart replaces the services and a
    /// stored object would belong to the run before.
    /// </summary>
    private static readonly Dictionary<string, (Func<StandIns, StandIn> Service, Action<Action> Start)> Calls = new()
    {
        ["fetch"] = (all => all.RemoteConfiguration, ended => Watch(Hosted.RemoteConfiguration.FetchAndActivate(), ended)),
        ["push"] = (all => all.PushMessages, ended => Watch(Hosted.PushMessages.CheckDependencies(), ended)),
        ["silent sign-in"] = (all => all.Games, ended => Watch(Hosted.Games.SignIn(silent: true), ended)),
        ["sign-in"] = (all => all.Games, ended => Watch(Hosted.Games.SignIn(silent: false), ended)),
        ["scores"] = (all => all.Games, ended => Watch(Hosted.Games.LoadScores(new BoardQuery("CollectedCars")), ended)),
        ["purchase"] = (all => all.Store, ended => Watch(Hosted.Store.Purchase("car", null), ended)),
        ["login"] = (all => all.SocialNetwork, ended => Watch(Hosted.SocialNetwork.LogIn(["email"]), ended)),
        ["request"] = (all => all.SocialNetwork, ended => Watch(Hosted.SocialNetwork.SendAppRequest("a", "b", "ASK|FUEL"), ended)),
        ["backend"] = (all => all.Backend, ended => Watch(Hosted.Backend.LogIn(new(BackendIdentityKind.CustomId, "x"), true), ended)),
        ["offers"] = (all => all.Offerwall, ended => Watch(Hosted.Offerwall.ShowContent("offerwall"), ended)),
        ["survey"] = (all => all.SurveyWall, ended => Watch(Hosted.SurveyWall.ShowSurveyWall("shop"), ended)),
        ["mediation"] = (all => all.AdMediation, ended =>
        {
            // Loading an ad returns no call to watch, so either of the two events, ready or
            // failed, counts as the end.
            Hosted.AdMediation.InterstitialReady.Add(ended);
            Hosted.AdMediation.InterstitialLoadFailed.Add(_ => ended());
            Hosted.AdMediation.LoadInterstitial();
        }
        ),
    };

    public static TheoryData<string> Names => [.. Calls.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void Every_call_ends_once_on_a_later_frame_in_every_mode(string name)
    {
        var (service, start) = Calls[name];
        // Modes are set on this object, which belongs to the current run and must be fetched again
        // after each restart.
        var control = service(StandIns).Control;
        var modes = new Action[]
        {
            () => control.Mode = ServiceMode.Succeed,
            () => control.Mode = ServiceMode.Refuse,
            () => control.Mode = ServiceMode.Fail,
            () => control.IsOffline = true,
            () => GameEngine.Network.IsConnected = false,
        };
        foreach (var setMode in modes)
        {
            setMode();
            var ends = 0;
            start(() => ends++);
            // No frame has run yet, so an end here would mean that the callback came from inside
            // the call itself.
            Assert.Equal(0, ends);
            Frames(10);
            Assert.True(ends > 0, $"{name} never ended");
            // Ten more seconds at 60 frames a second give a wrongly repeated callback time to show
            // up.
            Frames(600);
            Assert.Equal(1, ends);
            // Clears the mode just tested, so that being offline, for instance, does not carry
            // over into the next one.
            Restart();
            control = service(StandIns).Control;
        }
    }

    [Fact]
    public void A_slow_service_answers_in_time()
    {
        StandIns.RemoteConfiguration.Control.Delay = 2;
        var slow = Hosted.RemoteConfiguration.Fetch();
        // Two seconds are 120 frames of 1/60 second: after 119 the call is still open, and the
        // next one ends it.
        Frames(119);
        Assert.False(slow.IsDone);
        Frames(1);
        Assert.True(slow.IsSuccess);
    }

    [Fact]
    public void A_failure_carries_the_chosen_code()
    {
        StandIns.Backend.Control.Mode = ServiceMode.Fail;
        StandIns.Backend.Control.FailureCode = BackendErrors.APIClientRequestRateLimitExceeded;
        Assert.Equal(BackendErrors.APIClientRequestRateLimitExceeded, Error(Hosted.Backend.GetTime())!.Code);
    }

    [Fact]
    public void One_switch_drives_the_whole_network()
    {
        // The test does not call NetworkStateChange itself; the message arrives while the
        // connectivity service is registered.
        var receiver = new SceneObject("NetworkStateReceiver").AddComponent(new Receiver());
        Hosted.Connectivity.Register();
        GameEngine.Network.IsConnected = false;
        Frames();
        Assert.Equal(["0"], receiver.Messages);
        Assert.False(Hosted.Connectivity.IsConnected);
        Assert.False(Hosted.Device.IsConnected);
        Assert.Equal(ServiceErrorKind.Offline, Error(Hosted.Games.SignIn(silent: true))!.Kind);

        Hosted.Connectivity.Deregister();
        GameEngine.Network.IsConnected = true;
        Frames();
        // Still the one old message: after deregistering, the change is no longer reported, though
        // IsConnected follows it.
        Assert.Equal(["0"], receiver.Messages);
        Assert.True(Hosted.Connectivity.IsConnected);
    }

    /// <summary>
    /// The result is ignored, so success and failure both count as an end.
    /// </summary>
    private static void Watch<T>(ServiceCall<T> call, Action ended) => call.Then(_ => ended());

    private sealed class Receiver : Component
    {
        public List<string> Messages { get; } = [];

        public void NetworkStateChange(string isConnected) => Messages.Add(isConnected);
    }
}
