/*
 * Holds at most one car picture for a renderer and owns its texture from delivery until
 * CleanPreview disposes of it. GenerateCarPreview drops the old request and picture, then queues a
 * new one with the generator, which answers later through PreviewGenerated. The flag
 * isGeneratingPreview tells whether an answer is still wanted, and carPreviewDesc is the key for
 * taking the request back.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Gets the picture of a car for a place on a screen, and lets go of it when it is no longer shown.</summary>
public sealed class CarPreviewFetcher : Component
{
    private const int UsualColorId = 12;

    private CarDescriptor? carPreviewDesc;
    private RenderTexture? carPreviewTex;

    /// <summary>Shows the picture as the main texture of its own material.</summary>
    public Renderer? carPreviewRenderer { get; set; }

    /// <summary>Takes the pictures in place of the menu's generator.</summary>
    public CarPreviewGenerator? generatorOverride { get; set; }

    /// <summary>Cars usually look to the left.</summary>
    public bool facesRight { get; set; }

    public bool isGeneratingPreview { get; private set; }

    public void GenerateCarPreview(string carId) => GenerateCarPreview(new CarDescriptor { id = carId, colorId = UsualColorId });

    public void GenerateCarPreview(CarDescriptor desc)
    {
        // Must come before carPreviewDesc is replaced, because the generator finds the request to
        // cancel by the old descriptor.
        if (isGeneratingPreview)
        {
            CancelPreviewGeneration();
        }
        CleanPreview();
        carPreviewDesc = desc;
        isGeneratingPreview = true;
        GetGenerator()?.Generate(desc, PreviewGenerated, facesRight: facesRight);
    }

    public void CancelPreviewGeneration()
    {
        if (carPreviewDesc != null)
        {
            GetGenerator()?.CancelGenerating(carPreviewDesc);
        }
        carPreviewDesc = null;
        isGeneratingPreview = false;
    }

    public void CleanPreview()
    {
        if (carPreviewTex == null)
        {
            return;
        }
        // The renderer may be destroyed before this component; the texture still has to be
        // disposed of then.
        if (carPreviewRenderer.IsAlive())
        {
            // Takes the texture off the material before it is disposed of, so that nothing is
            // drawn with it.
            Show(carPreviewRenderer, null);
        }
        carPreviewTex.Dispose();
        carPreviewTex = null;
    }

    protected override void OnCreated()
    {
        if (carPreviewRenderer != null)
        {
            Show(carPreviewRenderer, null);
        }
    }

    protected override void OnDestroyed()
    {
        if (isGeneratingPreview)
        {
            CancelPreviewGeneration();
        }
        CleanPreview();
    }

    private void PreviewGenerated(RenderTexture texture)
    {
        // Stored before any check, since CleanPreview disposes only of what this field holds.
        carPreviewTex = texture;
        // A picture that arrives after cancelling is wanted by nobody and is thrown away.
        if (!isGeneratingPreview)
        {
            CleanPreview();
        }
        else if (carPreviewRenderer.IsAlive())
        {
            Show(carPreviewRenderer, texture);
        }
        else
        {
            Log.Warning($"No renderer at: {Object.Path}, cleaning generated texture");
            CleanPreview();
        }
        isGeneratingPreview = false;
    }

    private static void Show(Renderer place, Texture? texture)
    {
        place.Material.MainTexture = texture;
        // Without a texture the plane is switched off rather than drawn blank.
        place.Enabled = texture != null;
    }

    private CarPreviewGenerator? GetGenerator() => generatorOverride ?? MenuControl.instance?.blueprintPreviewGenerator;
}
