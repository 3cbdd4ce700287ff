using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Moves something that was placed for a 4:3 screen to where it belongs on a wider one, once.</summary>
public sealed class UIFloatingElement : Component
{
    public UIFloatSide side;
    public UIFloatType type;

    /// <summary>The screen's width for its height for which the element was placed.</summary>
    public float designLimit = 1.3333334f;

    /// <summary>Half the height that the camera shows.</summary>
    public float camScale = 384;

    public bool scaleColliders;

    private bool adjusted;

    /// <summary>How an element follows the width.</summary>
    public enum UIFloatType
    {
        /// <summary>It keeps its distance from its edge.</summary>
        Relative = 0,

        /// <summary>It keeps its place in parts of the width.</summary>
        Proportional = 1,
    }

    /// <summary>The edge to which an element belongs.</summary>
    public enum UIFloatSide
    {
        Left = 0,
        Right = 1,
    }

    public void AdjustPosition()
    {
        if (adjusted)
        {
            return;
        }
        adjusted = true;
        var growth = Screen.Aspect / designLimit;
        var place = Transform.LocalPosition;
        if (type == UIFloatType.Proportional)
        {
            place.X *= growth;
            if (scaleColliders && GetComponent<BoxCollider>() is { } collider)
            {
                collider.Size *= new Vector3(growth, 1, 1);
            }
        }
        else
        {
            place.X += camScale * (Screen.Aspect - designLimit) * (side == UIFloatSide.Right ? 1 : -1);
        }
        Transform.LocalPosition = place;
        Destroy();
    }

    protected override void OnCreated() => AdjustPosition();
}
