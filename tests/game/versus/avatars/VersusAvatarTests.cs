using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.PlayFabPhotonPlugin;

namespace VortaRun.Game.Tests;

/// <summary>The pictures of people on the social network.</summary>
public sealed class VersusAvatarTests : VersusFixture
{
    private static VersusAvatarKeeper Keeper => Versus.avatarKeeper;

    [Fact]
    public void One_picture_serves_all_who_show_it()
    {
        var (first, second) = (new Viewer(), new Viewer());
        Keeper.GetAvatar("ann", first);
        Keeper.GetAvatar("ann", second);
        Keeper.GetAvatar("ann", second);
        Assert.Null(first.Picture);
        Keeper.AvatarTextureReceived("ann", null);
        Assert.Null(first.Picture);
        Receive("ann");
        Assert.NotNull(first.Picture);
        Assert.Equal((first.Picture, 1), (second.Picture, second.Calls));

        var late = new Viewer();
        Keeper.GetAvatar("ann", late);
        Assert.Same(first.Picture, late.Picture);
    }

    [Fact]
    public void The_oldest_pictures_that_nobody_shows_are_forgotten()
    {
        var viewers = Enumerable.Range(0, 22).Select(_ => new Viewer()).ToArray();
        for (var i = 0; i < viewers.Length; i++)
        {
            Keeper.GetAvatar($"{i}", viewers[i]);
            Receive($"{i}");
        }
        foreach (var i in new[] { 3, 5, 7 })
        {
            Keeper.ReleaseAvatar($"{i}", viewers[i]);
        }
        Receive("21");
        Assert.Equal([3, 5], Enumerable.Range(0, viewers.Length).Where(id => !IsKept(id)));
    }

    [Fact]
    public void The_player_has_a_picture_in_races_of_later_starts_too()
    {
        EnterVersus();
        StartAgain(isKilled: false);
        // The loader, which this start goes without, logs in before anybody else.
        PlayFabAuthentication.LogOut();
        PlayFabManager.Instance.LoginSilently();
        Seconds(1);
        EnterVersus();
        Receive(PlayFabManager.Instance.SavedFBId);
        Challenge();
        Hand.Press(Betting.AcceptBetAction);
        Assert.NotNull(((VersusRaceData)Race.current!.raceData).playerAvatarSprite);
    }

    private static bool IsKept(int id)
    {
        var viewer = new Viewer();
        Keeper.GetAvatar($"{id}", viewer);
        return viewer.Picture != null;
    }

    private static void Receive(string id) => Keeper.AvatarTextureReceived(id, Texture.FromPixels(new PixelImage(1, 1)));

    private sealed class Viewer : IVersusAvatarFetcher
    {
        public Texture? Picture { get; private set; }

        public int Calls { get; private set; }

        public void VersusAvatarReceived(string avatarId, Texture avatarTexture) => (Picture, Calls) = (avatarTexture, Calls + 1);
    }
}
