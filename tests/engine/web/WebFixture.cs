namespace VortaRun.Engine.Tests;

/// <summary>A web client on clocks that the test moves, with a folder of its own.</summary>
internal sealed class WebFixture : IDisposable
{
    public WebFixture()
    {
        Answers = new FrameAnswers(Clock);
        Client = new WebClient(Answers, Clock, Network);
    }

    public ManualClock Clock { get; } = new(new DateTime(2030, 5, 6, 7, 8, 9));

    public Network Network { get; } = new();

    public FrameAnswers Answers { get; }

    public WebClient Client { get; }

    public string Folder { get; } = Directory.CreateTempSubdirectory("vorta-web-").FullName;

    /// <summary>Lets the given seconds pass, then runs one frame.</summary>
    public void Frame(double seconds = 0)
    {
        Clock.Advance(TimeSpan.FromSeconds(seconds));
        Answers.Deliver();
        Client.EndHopelessRequests();
    }

    /// <summary>Runs frames while a real server answers; the clock hardly moves.</summary>
    public void Await(IWaitable request)
    {
        for (var attempt = 0; attempt < 500 && !request.IsDone; attempt++)
        {
            Thread.Sleep(10);
            Frame();
        }
        Assert.True(request.IsDone);
    }

    public void Dispose()
    {
        Client.Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}
