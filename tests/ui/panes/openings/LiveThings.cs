/*
 * Counts scene objects, components, event handlers, delayed calls, routines, tweens and camera
 * pictures, and reports what grew between two counts. Count fills a dictionary from description to
 * number, largely by reflection, and GrowthSince compares two of them by description. The
 * WatchingBackEnd passed in must be the one the engine draws with while screens are open, since it
 * learns of pictures only by being asked to draw. Engine members are looked up by name, so
 * renaming one makes the count throw.
 */
using System.Collections;
using System.Reflection;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Services;

namespace VortaRun.UI.Tests;

/// <summary>Counts what lives on in the game: whatever grows each time a screen is opened has been forgotten by it.</summary>
internal sealed class LiveThings
{
    private const BindingFlags Any = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Searched once, as the set of fields doesn't change while the game runs. Open generic types
    /// are skipped because their static fields can't be read without type arguments.
    /// </summary>
    private static readonly FieldInfo[] StaticHandlers =
    [
        .. new[] { typeof(MenuControl).Assembly, typeof(GameEngine).Assembly, typeof(Hosted).Assembly }
            .SelectMany(assembly => assembly.GetTypes())
            .Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(Any | BindingFlags.DeclaredOnly))
            .Where(field => field.IsStatic && !field.IsLiteral && HoldsHandlers(field)),
    ];

    /// <summary>
    /// A description missing from the earlier count is taken as 0 there. Going from 3 to 5 is
    /// reported as "3 -&gt; 5"; what shrank or stayed equal is left out.
    /// </summary>
    private readonly Dictionary<string, int> counts = [];

    private LiveThings(WatchingBackEnd backEnd)
    {
        var world = PartOfEngine("World");
        var objects = ((IEnumerable<SceneObject>)Part(world.GetType(), world, "Roots")).SelectMany(root => root.Subtree()).ToArray();
        counts["scene objects"] = objects.Length;
        // Grouping by type name tells which component was left behind, where the total above only
        // tells that something was.
        foreach (var kind in objects.SelectMany(item => item.Components).GroupBy(component => component.GetType().Name))
        {
            counts[$"{kind.Key} in the scene"] = kind.Count();
        }
        counts["back-key handlers"] = EscapeButtonHandler.backStack.Count;
        // The limit on analytics events counts its time down after any of them, whichever screen is open.
        var calls = PartOfEngine("Calls");
        counts["delayed calls"] = ((IEnumerable)Field(calls, "calls")).Cast<object>()
            .Count(call => (string)Field(call, "Name") != "TimerEnded");
        counts["running routines"] = SizeOf(PartOfEngine("Routines"), "routines");
        counts["running tweens"] = SizeOf(Part(typeof(Tweens), null, "Player"), "playing");
        counts["pictures that cameras draw into"] = backEnd.LivePictures;
        foreach (var field in StaticHandlers)
        {
            counts[$"handlers of {field.DeclaringType!.Name}.{NameOf(field)}"] = CountHandlers(field.GetValue(null));
        }
        // These objects keep their events in instance fields, which the search for static ones
        // passes over. The menu must be open, or there is no main camera to ask.
        object[] others = [.. typeof(Hosted).GetProperties().Select(service => service.GetValue(null)!), GameEngine.Network, MenuControl.instance!.mainCam!];
        foreach (var owner in others)
        {
            foreach (var field in owner.GetType().GetFields(Any).Where(field => !field.IsStatic && HoldsHandlers(field)))
            {
                counts[$"handlers of {owner.GetType().Name}.{NameOf(field)}"] = CountHandlers(field.GetValue(owner));
            }
        }
    }

    public static LiveThings Count(WatchingBackEnd backEnd) => new(backEnd);

    /// <summary>What there is more of than before.</summary>
    public IEnumerable<string> GrowthSince(LiveThings before) => counts
        .Select(count => (count.Key, Before: before.counts.GetValueOrDefault(count.Key), Now: count.Value))
        .Where(count => count.Now > count.Before)
        .Select(count => $"{count.Key}: {count.Before} -> {count.Now}");

    /// <summary>
    /// Accepts only types whose direct base is the generic event class. CountHandlers relies on
    /// this when it reads Handlers from the base type.
    /// </summary>
    private static bool HoldsHandlers(FieldInfo field) =>
        field.FieldType.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(GameEventBase<>);

    /// <summary>
    /// The field behind an auto-property carries the property's name in angle brackets plus a
    /// suffix; trimming and splitting leave the bare name. A plain field name passes through whole.
    /// </summary>
    private static string NameOf(FieldInfo field) => field.Name.TrimStart('<').Split('>')[0];

    /// <summary>
    /// An event that hasn't been created yet counts as having no handlers.
    /// </summary>
    private static int CountHandlers(object? gameEvent) =>
        gameEvent == null ? 0 : ((Array)gameEvent.GetType().BaseType!.GetProperty("Handlers", Any)!.GetValue(gameEvent)!).Length;

    private static object PartOfEngine(string name) => Part(typeof(GameEngine), null, name);

    private static object Part(Type type, object? owner, string name) => type.GetProperty(name, Any)!.GetValue(owner)!;

    /// <summary>
    /// The list must implement the non-generic ICollection, as List and Dictionary do; a HashSet
    /// would fail the cast.
    /// </summary>
    private static int SizeOf(object owner, string list) => ((ICollection)Field(owner, list)).Count;

    private static object Field(object owner, string name) => owner.GetType().GetField(name, Any)!.GetValue(owner)!;
}

/// <summary>Draws nothing and remembers the pictures that cameras were to draw into.</summary>
internal sealed class WatchingBackEnd : IBackEnd
{
    public void Unload()
    {
    }

    /// <summary>
    /// As a set it counts a picture once, however many frames it is drawn into. It also keeps hold
    /// of pictures that nothing else refers to, so one that was never released still shows up.
    /// </summary>
    private readonly HashSet<RenderTexture> pictures = [];

    public bool IsReady => true;

    public int LivePictures => pictures.Count(picture => !picture.IsReleased);

    public void Draw(IReadOnlyList<Camera> cameras)
    {
        foreach (var camera in cameras)
        {
            // A camera may have no target; Remember passes over null.
            Remember(camera.Target);
        }
    }

    public void Draw(Camera camera, RenderTexture target) => Remember(target);

    public void Rehearse(Camera camera)
    {
    }

    private void Remember(RenderTexture? target)
    {
        if (target != null)
        {
            pictures.Add(target);
        }
    }
}
