using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A row of boxes of which the first ones are ticked, as for races won against a boss.</summary>
public sealed class CheckboxGroup : Component
{
    public const float AnimTime = 0.55f;

    private const float AnimSpeed = 2;

    public required SpriteRenderer[] checkmarks;
    public required SceneObject[] checkboxes;

    /// <summary>The boxes' own pictures, of which the next one to be ticked is lit.</summary>
    public SpriteRenderer[] outlines = [];

    /// <summary>Plays on a box that becomes ticked.</summary>
    public required AnimationClip animClip;

    /// <summary>From the middle of a box to that of the next.</summary>
    public float checkmarkWidth = 90;

    /// <summary>Lets the row begin where a full one would.</summary>
    public bool startsLeft;

    private int checkmarkCount;

    /// <summary>Shows a number of boxes in a row, and ticks some of them.</summary>
    public void Set(int checkboxCount, int checkmarkCount)
    {
        this.checkmarkCount = checkmarkCount;
        var middle = Math.Max((startsLeft ? checkboxes.Length : checkboxCount) - 1, 0) / 2f;
        for (var i = 0; i < checkboxes.Length; i++)
        {
            checkboxes[i].SetActive(i < checkboxCount);
            if (i < checkboxCount)
            {
                checkboxes[i].Transform.LocalPosition = new Vector3(checkmarkWidth * (i - middle), 0, 0);
            }
            checkmarks[i].Enabled = i < checkmarkCount;
        }
        for (var i = 0; i < outlines.Length; i++)
        {
            outlines[i].Sprite = i == checkmarkCount ? StepBox.Next : StepBox.Later;
        }
    }

    public void AnimateForNext(float delay) => Invoke(AnimateForNext, delay);

    /// <summary>Ticks the next box before the player's eyes.</summary>
    public void AnimateForNext()
    {
        var player = checkboxes[checkmarkCount].AddComponent<ClipPlayer>();
        player.Add(animClip).Speed = AnimSpeed;
        player.Play();
    }
}
