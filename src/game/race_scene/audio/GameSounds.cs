/*
 * Registers clips and sound templates with the engine's resources, and builds the objects that
 * play them. Register has to run before the other methods, since they load their clips by path.
 * Build makes a loose object with an AudioSource and an ImprovedAudioSource, which its callers
 * then parent, persist or return as a template. Car sounds take another way, through AddToCar, and
 * get a CarAudioSource instead.
 */
using VortaRun.Engine;
using VortaRun.Sound;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Puts the game's sounds under their resource paths, and onto the objects that play them.</summary>
public static class GameSounds
{
    public const string SirenPath = "Prefabs/SirenAudio";
    public const string RaceFinishedPath = "Prefabs/RaceFinishedSound";

    /// <summary>
    /// How many numbered exhaust clips AddCarAudio looks for, from exhaust1 to exhaust5.
    /// </summary>
    private const int ExhaustPops = 5;

    /// <summary>
    /// The order is that of the map tiers, starting at tier 1, so moving an entry changes which map
    /// it is heard on.
    /// </summary>
    private static readonly string[] MapAmbiences =
        ["Sounds/map_factory", "Sounds/map_ghetto", "Sounds/map_highway", "Sounds/map_chinatown", "Sounds/map_vegas"];

    public static void Register()
    {
        var resources = GameEngine.Resources;
        foreach (var sound in SoundBank.All)
        {
            // The clip is made when the function is called, and each function keeps the sound of
            // its own turn of the loop.
            resources.Register(sound.Name, () => new AudioClip(sound.Name, (float)sound.Seconds));
        }
        resources.RegisterTemplate(AmbientAudio.TemplatePath, BuildAmbient);
        resources.RegisterTemplate(SirenPath, () => Build("siren", new AudioSource { Clip = Clip("Sounds/siren"), IsLooping = true, IsSpatial = true }));
        // The clip is loaded when the template is built, not here. The sound starts by itself, and
        // AudioAutokiller removes the object after it has played.
        resources.RegisterTemplate(RaceFinishedPath, () =>
        {
            var sound = Build("finish", new AudioSource { Clip = Clip("Sounds/finish"), PlaysAtOnce = true });
            sound.AddComponent<AudioAutokiller>();
            return sound;
        });
    }

    /// <summary>Hangs a sound under an object, to be played by name of its path.</summary>
    public static ImprovedAudioSource Add(SceneObject owner, string path, AudioType type = AudioType.Sound, bool isLooping = false)
    {
        var sound = Build(path, new AudioSource { Clip = Clip(path), IsLooping = isLooping }, type);
        sound.Transform.SetParent(owner.Transform);
        // Build puts this component on each object it makes, so it is there to be found.
        return sound.GetComponent<ImprovedAudioSource>()!;
    }

    /// <summary>Plays a sound that lasts longer than the scene it begins in.</summary>
    public static void PlayToEnd(string path)
    {
        var sound = Build(path, new AudioSource { Clip = Clip(path) });
        sound.AddComponent<AudioAutokiller>();
        // The object has no parent, and is made to outlast the scene before it starts to play.
        // AudioAutokiller waits until it has seen the sound playing, then destroys the object once
        // it stops.
        sound.Persist();
        sound.GetComponent<ImprovedAudioSource>()!.Play();
    }

    /// <summary>Gives a racer's car all its sounds.</summary>
    /// <param name="tyrePitch">No two sets of tyres squeal alike.</param>
    public static CarAudio AddCarAudio(SceneObject car, float tyrePitch = 1) => car.AddComponent(new CarAudio
    {
        nitroSource = AddToCar(car, "Sounds/snd_nitro2sec"),
        gearShiftSource = AddToCar(car, "Sounds/gear_shift"),
        wheelspinSource1 = AddToCar(car, "Sounds/wheelspin1", tyrePitch),
        wheelspinSource2 = AddToCar(car, "Sounds/wheelspin2", tyrePitch),
        exhaustSource = AddToCar(car, "Sounds/exhaust1"),
        exhaustClips = [.. Enumerable.Range(1, ExhaustPops).Select(number => Clip($"Sounds/exhaust{number}")).OfType<AudioClip>()],
    });

    /// <summary>Lets the player hear the road and the air around a car.</summary>
    public static void AddRoadNoise(CarHolder car) => car.Object.AddComponent(new RoadNoise
    {
        car = car,
        wind = Add(car.Object, "Sounds/wind", isLooping: true),
        tyres = Add(car.Object, "Sounds/tyres", isLooping: true),
    });

    /// <summary>Lets a map be heard: its weather, its people, its traffic. The sea of the sixth belongs to <see cref="AmbientAudio"/>.</summary>
    public static void AddMapAmbience(SceneObject map, int mapTier)
    {
        // Tiers count from 1, so tier 3 takes the entry at index 2, the highway. A tier above 5
        // adds nothing here; one below 1 would index outside the array.
        if (mapTier <= MapAmbiences.Length)
        {
            var place = Clip(MapAmbiences[mapTier - 1]);
            Build("ambience", new AudioSource { Clip = place, IsLooping = true, PlaysAtOnce = true }).Transform.SetParent(map.Transform);
        }
    }

    /// <summary>
    /// The music source starts out with the same clip as music1, while music2 is handed over beside
    /// it. Both music sources are built with the Music type, and the rest with the default one.
    /// </summary>
    public static MenuAudio AddMenuAudio(SceneObject menu) => menu.AddComponent(new MenuAudio
    {
        music1 = Clip("Music/menu1"),
        music2 = Clip("Music/menu2"),
        musicSource = Add(menu, "Music/menu1", AudioType.Music, isLooping: true),
        garageSource = Add(menu, "Music/garage", AudioType.Music, isLooping: true),
        currencyUpSource = Add(menu, "Sounds/currency_up"),
        moneyClip = Clip("Sounds/currency_up"),
        chipsClip = Clip("Sounds/chips"),
        gratifSource = Add(menu, "Sounds/gratification"),
        kaChingSource = Add(menu, "Sounds/ka_ching"),
        buttonSoundSource = Add(menu, "Sounds/button"),
        buttonClips = [Clip("Sounds/button"), Clip("Sounds/button_main"), Clip("Sounds/button_back")],
        resultsRollSource = Add(menu, "Sounds/results_roll"),
        swishSource = Add(menu, "Sounds/swish"),
        woosh2Source = Add(menu, "Sounds/woosh2"),
        winImpactSource = Add(menu, "Sounds/win_impact"),
    });

    /// <summary>
    /// The result can be null: AddCarAudio drops such clips from the exhaust list, while the other
    /// callers pass them on.
    /// </summary>
    private static AudioClip? Clip(string path) => GameEngine.Resources.Load<AudioClip>(path);

    private static CarAudioSource AddToCar(SceneObject car, string path, float pitch = 1)
    {
        var sound = new SceneObject(path, car.Transform);
        // The AudioSource must be on the object before CarAudioSource, which looks for it in
        // OnCreated and takes its volume as the base. Otherwise it would add an empty source of
        // its own.
        sound.AddComponent(new AudioSource { Clip = Clip(path), IsSpatial = true, Pitch = pitch });
        return sound.AddComponent<CarAudioSource>();
    }

    /// <summary>
    /// The object has no parent yet; a caller that wants it to move or end with another object has
    /// to attach it.
    /// </summary>
    private static SceneObject Build(string name, AudioSource source, AudioType type = AudioType.Sound)
    {
        var sound = new SceneObject(name);
        sound.AddComponent(source);
        sound.AddComponent(new ImprovedAudioSource { type = type });
        return sound;
    }

    private static SceneObject BuildAmbient()
    {
        var ambient = new SceneObject("ambient");
        // The city sound starts by itself, while the carrier added below waits to be played.
        var city = Build("city", new AudioSource { Clip = Clip("Sounds/ambient"), IsLooping = true, PlaysAtOnce = true });
        city.Transform.SetParent(ambient.Transform);
        ambient.AddComponent(new AmbientAudio
        {
            ambientSource = city.GetComponent<ImprovedAudioSource>(),
            carrierSource = Add(ambient, "Sounds/carrier", isLooping: true),
        });
        return ambient;
    }
}
