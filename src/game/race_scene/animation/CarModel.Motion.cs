using VortaRun.Engine;

namespace VortaRun.Game.RaceScene;

// How the body moves above its wheels while the car is driven.
public sealed partial class CarModel
{
    private CarModelAnimation? animData;

    /// <summary>What tilts and bobs above the wheels.</summary>
    public Transform bodyGroup => assembly.BodyGroup.Transform;

    public void SetupAnims() => animData = CarModelAnimation.Spawn(this);

    /// <param name="rpmProgress">The revs as a part of the highest ones.</param>
    public void AnimateForRevUp(float rpmProgress) => animData?.SetForRevUp(rpmProgress);

    public void AnimateForRevDown() => animData?.SetForRevDown();

    public void AnimateForStart()
    {
        animData?.SetForStart();
        animData?.EnableBobbing();
        effects?.Launch();
    }

    public void AnimateForGearShift() => animData?.SetForShift();

    public void AnimateForNitro()
    {
        animData?.SetForNitro();
        Flash();
    }
}
