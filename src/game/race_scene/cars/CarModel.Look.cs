/*
 * Dresses a car from the ids chosen for it. Setup with a descriptor looks up the body colour in
 * CarManager and leaves the other ids to setters that do their own lookup; these write to the
 * assembly's paint or hang objects on the car. The neon light and the plate are made on first use
 * and then kept, whereas a part group is destroyed and spawned anew at each call.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.RaceScene.Cars;
using VortaRun.Game.RaceSim;

namespace VortaRun.Game.RaceScene;

// What the player chooses for a car: paint, decal, neon light and body parts.
public sealed partial class CarModel
{
    private const string PartGroupFolder = "PartGroups/";
    private const float MenuSteering = 30;

    private SpriteRenderer? neons;
    private SpriteRenderer? plate;
    private SceneObject? currentPartGroup;

    public void Setup(CarColorPreset colorPreset, string? decalId)
    {
        SetColor(colorPreset);
        SetDecal(decalId);
    }

    public void Setup(CarDescriptor descriptor)
    {
        Setup(CarManager.Instance.GetColor(descriptor.colorId), descriptor.decalId);
        SetDecalColor(descriptor.decalColorId);
        SetNeonColor(descriptor.neonColorId);
        SetExtraPartGroup(descriptor.partGroupId);
    }

    /// <summary>Stands still with its front wheels turned towards the viewer.</summary>
    public void SetForMenu() => assembly.Steer(MenuSteering);

    public void SetDecal(string? decalId)
    {
        var decal = CarManager.Instance.GetDecal(decalId);
        var texture = decal.GetTexture();
        // A decal with no texture defined passes quietly; the warning is for one that defines a
        // texture which GetTexture did not give. Either way the null goes on to the paint.
        if (texture == null && decal.HasTextureDefined())
        {
            Log.Warning($"{GetTag()}No texture for decal: {decalId}");
        }
        assembly.Paint.Set("_Decal", texture);
    }

    public void SetDecalColor(int colorId) => SetDecalColor(CarManager.Instance.GetDecalColor(colorId));

    public void SetDecalColor(Color color) => assembly.Paint.Set("_DecalColor", color);

    /// <summary>
    /// Neon ids index the same colours as decal ids.
    /// </summary>
    public void SetNeonColor(int colorId) => SetNeonColor(CarManager.Instance.GetDecalColor(colorId));

    public void SetNeonColor(Color color)
    {
        neons ??= UnderGlow.Create(assembly.Root.Transform, design.Shape);
        // Copied at each call, so a sprite made earlier follows the layer the car has now.
        neons.Object.Layer = Object.Layer;
        neons.Color = color;
    }

    /// <summary>Puts a set of body parts on the car in place of the one before; none takes it off.</summary>
    public void SetExtraPartGroup(string? id)
    {
        // Clearing the field before the lookup means that an empty id, an unknown group or a
        // failed spawn leaves no reference to the destroyed kit.
        currentPartGroup?.Destroy();
        currentPartGroup = null;
        if (!string.IsNullOrEmpty(id)
            && CarManager.Instance.GetPartGroupForModel(modelId, id) is { } group
            && CreationHelper.SpawnLocal<BodyKit>(PartGroupFolder + group.path, assembly.BodyGroup.Transform) is { } kit)
        {
            kit.Fit(design, assembly.Paint);
            kit.Object.SetLayerInSubtree(Object.Layer);
            currentPartGroup = kit.Object;
        }
    }

    /// <summary>Shows the car's tier on its number plate.</summary>
    public void SetPlate(int tier)
    {
        plate ??= NumberPlate.Create(assembly.BodyGroup.Transform, design.Shape);
        plate.Object.Layer = Object.Layer;
        plate.Sprite = NumberPlate.Draw(tier);
    }

    private string GetTag() => $"[CarModel/{Object.Name}] ";
}
