/*
 * Checks when a Copies cache frees what is no longer shown. Show plays one picture: it lets time
 * pass, looks each thing up or adds it, and ends the picture; the freed list records what was
 * dropped.
 */
using VortaRun.Engine;

namespace VortaRun.Desktop.Tests;

public sealed class CopiesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("vorta-copies-").FullName;
    private readonly List<string> freed = [];
    private readonly Copies<string, string> copies;

    public CopiesTests()
    {
        GameEngine.Start(new EngineOptions { Folders = DataFolders.Under(folder) });
        // Every copy costs 1, so the room of 2 holds two copies.
        copies = new(room: 2, static _ => 1, freed.Add);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Copies_that_nothing_shows_stay_while_there_is_room()
    {
        Show("first");
        Show("second", "third", "fourth");
        Show("fourth");

        // The last picture leaves first, second and third unshown, one more than there is room
        // for, and only the one unshown longest goes.
        Assert.Equal(["first"], freed);
    }

    [Fact]
    public void Another_scene_keeps_only_what_it_shows_itself()
    {
        Show("road", "overlay");
        copies.Unload();
        Show("overlay");

        Assert.Equal(["road"], freed);
    }

    [Fact]
    public void What_was_rehearsed_stays_until_another_scene_begins()
    {
        copies.IsRehearsing = true;
        Show("fire", "smoke", "sparks");
        copies.IsRehearsing = false;
        Show("road");
        // Three rehearsed copies are more than the room holds, and still none is freed.
        Assert.Empty(freed);

        copies.Unload();
        Show("road");

        Assert.Equal(["fire", "smoke", "sparks"], freed.Order());
    }

    private void Show(params string[] things)
    {
        // Twenty frames of 0.1 make two seconds between pictures.
        for (var frame = 0; frame < 20; frame++)
        {
            GameEngine.Frame(0.1f);
        }
        foreach (var thing in things)
        {
            if (!copies.TryFind(thing, out _))
            {
                copies.Add(thing, thing);
            }
        }
        copies.EndPicture();
    }
}
