/*
 * Checks the life of a MonoSingleton: the first use of Instance makes the object and calls Init,
 * and later uses return the same one. HasInstance can be asked without making it.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public class MonoSingletonTests : GameFixture
{
    [Fact]
    public void A_manager_is_made_once_and_survives_scenes_until_the_end()
    {
        GameEngine.Scenes.Register(new Scene("Menu", () => { }));
        Assert.False(Manager.HasInstance);
        Manager manager = Manager.Instance;
        Assert.Equal("/PersistentAnchor/.Manager", manager.Object.Path);

        GameEngine.Scenes.Load("Menu");
        Frames(2);
        Assert.Same(manager, Manager.Instance);
        Assert.Equal(1, manager.Inits);

        GameEngine.Quit();
        // After Quit, Instance gives null and makes no new manager; that takes a new start.
        Assert.Null(Manager.Instance);
        Restart();
        Assert.NotSame(manager, Manager.Instance);
    }

    [Fact]
    public void A_manager_that_the_scene_brings_is_taken_as_it_is()
    {
        Manager brought = new SceneObject(".Manager").AddComponent<Manager>();
        Assert.Same(brought, Manager.Instance);
        // Init belongs to managers that Instance makes itself, so one found in the scene keeps its
        // count at zero.
        Assert.Equal(0, brought.Inits);
    }

    private sealed class Manager : MonoSingleton<Manager>
    {
        public int Inits { get; private set; }

        protected override void Init()
        {
            // Hanging the manager under the persistent anchor keeps it alive when another scene is
            // loaded.
            SetParent(PersistentAnchor.Get());
            Inits++;
        }
    }
}
