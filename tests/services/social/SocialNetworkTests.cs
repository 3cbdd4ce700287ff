using VortaRun.Engine;
using VortaRun.Vector;

namespace VortaRun.Services.Tests;

public sealed class SocialNetworkTests : ServicesFixture
{
    private static readonly IPictureReader Pictures = new VectorArt(Path.Combine(AppContext.BaseDirectory, "assets")).Pictures;

    [Fact]
    public void Friends_answer_what_they_are_asked_for()
    {
        Result(Hosted.SocialNetwork.Initialize());
        // Initializing is not enough: until the player has logged in, the profile request fails.
        Assert.NotNull(Error(Hosted.SocialNetwork.Get("/me")));
        Result(Hosted.SocialNetwork.LogIn(["public_profile"]));
        Assert.NotEmpty(Result(Hosted.SocialNetwork.Get("/me")).GetText("name")!);

        var friends = StandIns.SocialNetwork.Friends.Take(20).Select(friend => friend.Id).ToList();
        var sent = Result(Hosted.SocialNetwork.SendAppRequest("Select", "Vorta Run", "ASK|FUEL", friends));
        Assert.Equal(string.Join(',', friends), sent.GetText("to"));
        // Asking brings no gift at once; the answers need time to pass.
        Assert.DoesNotContain("SEND|FUEL", Requests().Select(request => request["data"]));

        Clock.Advance(TimeSpan.FromHours(3));
        var gifts = Requests().Where(request => (string?)request["data"] == "SEND|FUEL").ToList();
        // The number is left to a range, since not each of the 20 friends has to answer within
        // three hours.
        Assert.InRange(gifts.Count, 8, 30);
        var sender = (IReadOnlyDictionary<string, object?>)gifts[0]["from"]!;
        // The sender in a gift must be a profile that can be looked up by its id under the same
        // name.
        Assert.Equal(sender["name"], Result(Hosted.SocialNetwork.Get((string)sender["id"]!)).GetText("name"));

        var id = (string)gifts[0]["id"]!;
        Result(Hosted.SocialNetwork.Delete(id));
        // The first deletion removes the request, so the second one finds nothing and reports 404.
        Assert.Contains("404", Error(Hosted.SocialNetwork.Delete(id))!.Message);
        Restart();
        // There is no new login here: both the login and the deletion have to survive the restart.
        Result(Hosted.SocialNetwork.Initialize());
        Assert.DoesNotContain(id, Requests().Select(request => request["id"]));
    }

    [Fact]
    public void Friends_think_of_the_player_by_themselves()
    {
        Result(Hosted.SocialNetwork.Initialize());
        Result(Hosted.SocialNetwork.LogIn(["email"]));
        Requests();
        // This test sends no request, so what is found after the 13 hours was not asked for.
        Clock.Advance(TimeSpan.FromHours(13));
        Assert.NotEmpty(Requests());
    }

    [Fact]
    public void Everybody_has_a_picture_of_their_own()
    {
        Texture.Reader = Pictures;
        var friends = StandIns.SocialNetwork.Friends;
        // ToList starts all downloads before the frames run; a lazy query would request them again
        // on each enumeration.
        var pictures = friends.Select(friend => GameEngine.Web.Get(friend.Picture + "/picture?width=100&height=100")).ToList();
        Frames();
        // The reader is static, so it is cleared to keep it from reaching other tests.
        Texture.Reader = null;
        Assert.All(pictures, picture => Assert.Equal(100, Pictures.Decode(picture.Bytes).Width));
        Assert.True(pictures.Select(picture => Convert.ToBase64String(picture.Bytes)).Distinct().Count() > 30);
    }

    /// <summary>
    /// Asks the service anew on each call, so a later call sees what time or a deletion has
    /// changed.
    /// </summary>
    private static IEnumerable<IReadOnlyDictionary<string, object?>> Requests() =>
        ((IEnumerable<object?>)Result(Hosted.SocialNetwork.Get("me/apprequests")).Values["data"]!)
        .Cast<IReadOnlyDictionary<string, object?>>();
}
