/*
 * Sets up career tests that need cars with models: the constructor registers assets and race
 * scenes, and CreateContent gives the first two cars of the test career a model.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

/// <summary>Cars that can be seen, in an empty scene.</summary>
public abstract class LooksFixture : CareerFixture
{
    protected const string Coupe = "Car_35";
    protected const string Truck = "Car_92";

    protected LooksFixture()
    {
        UiResources.Register(Assets);
        RaceScenes.Register();
        // Drops what the set-up has logged, so that tests find only lines of their own.
        LogLines.Clear();
    }

    protected static SceneObject Add(string name, params ReadOnlySpan<Component> components)
    {
        var item = new SceneObject(name);
        foreach (var component in components)
        {
            item.AddComponent(component);
        }
        return item;
    }

    protected override GameData CreateContent()
    {
        var content = TestCareer.Create();
        content.carDecalColors = [Color.White];
        content.cars[0].modelId = Coupe;
        content.cars[1].modelId = Truck;
        return content;
    }
}
