/*
 * Gives the opening and the cards their sounds: AddTo puts the component and one audio source per
 * sound on the same scene object, and each Play method starts one of them.
 */
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>What is heard while a lootbox opens; each rarity has a sound of its own.</summary>
public sealed class UnpackingSounds : Component
{
    private const int Rarities = 6;

    public required ImprovedAudioSource landing;
    public required ImprovedAudioSource rattle;
    public required ImprovedAudioSource burst;
    public required ImprovedAudioSource deal;
    /// <summary>
    /// Index 0 holds reward_1, so weight 3 plays index 2, which is reward_3. A weight outside 1 to
    /// 6 fails with an index error.
    /// </summary>
    public required ImprovedAudioSource[] rewards;

    public static UnpackingSounds AddTo(SceneObject owner) => owner.AddComponent(new UnpackingSounds
    {
        landing = GameSounds.Add(owner, "Sounds/button_main"),
        rattle = GameSounds.Add(owner, "Sounds/gear_shift"),
        burst = GameSounds.Add(owner, "Sounds/win_impact"),
        deal = GameSounds.Add(owner, "Sounds/swish"),
        rewards = [.. Enumerable.Range(1, Rarities).Select(rarity => GameSounds.Add(owner, $"Sounds/reward_{rarity}"))],
    });

    public void PlayLanding() => landing.Play();

    public void PlayRattle() => rattle.Play();

    public void PlayBurst() => burst.Play();

    public void PlayDeal() => deal.Play();

    /// <param name="weight">1 for common to 6 for elite.</param>
    public void PlayReward(int weight) => rewards[weight - 1].Play();
}
