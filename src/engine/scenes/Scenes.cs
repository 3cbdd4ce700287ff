namespace VortaRun.Engine;

/// <summary>The registered scenes, and the change from one to the next at the end of a frame.</summary>
public sealed class Scenes
{
    private readonly List<Scene> registered = [];
    private readonly Queue<SceneLoad> requests = new();
    private readonly World world;

    internal Scenes(World world) => this.world = world;

    /// <summary>Name of the open scene.</summary>
    public string ActiveName { get; private set; } = "";

    /// <summary>Raised with the scene's name after its objects have been created and enabled, before they start.</summary>
    public GameEvent<string> Loaded { get; } = new();

    public void Register(Scene scene) => registered.Add(scene);

    public bool Has(string name) => registered.Exists(scene => scene.Name == name);

    /// <summary>Opens a scene at the end of this frame; the caller's code goes on.</summary>
    public void Load(string name) => Request(Find(name), background: null);

    /// <summary>Opens a scene by its place in the order of registration.</summary>
    public void Load(int index) => Request(registered[index], background: null);

    /// <summary>Prepares a scene's resources over several frames before opening it.</summary>
    public SceneLoad LoadInBackground(string name, LoadPriority priority = LoadPriority.Low) => Request(Find(name), priority);

    /// <summary>Serves the oldest request; at most one scene changes in a frame.</summary>
    internal void Run()
    {
        if (requests.TryPeek(out var load) && (load.IsImmediate || load.Advance()))
        {
            requests.Dequeue();
            Open(load);
            load.Finish();
        }
    }

    private SceneLoad Request(Scene scene, LoadPriority? background)
    {
        var load = new SceneLoad(scene, background);
        requests.Enqueue(load);
        return load;
    }

    private Scene Find(string name) =>
        registered.Find(scene => scene.Name == name) ?? throw new ArgumentException($"No scene is named {name}", nameof(name));

    private void Open(SceneLoad load)
    {
        var scene = load.Scene;
        world.Clear(includePersistent: false);
        GameEngine.Options.BackEnd.Unload();
        ActiveName = scene.Name;
        world.Build(() =>
        {
            if (load.IsBuiltAhead)
            {
                world.AdoptNext();
            }
            else
            {
                scene.Build();
            }
            return scene;
        });
        Loaded.Fire(scene.Name);
    }
}
