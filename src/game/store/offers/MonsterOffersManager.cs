using VortaRun.Game.Core;

namespace VortaRun.Game.Store;

/// <summary>Chooses the monster trucks that the player is offered.</summary>
public sealed class MonsterOffersManager : MonoSingleton<MonsterOffersManager>
{
    /// <summary>The offer that the menu shows next.</summary>
    public MonsterOfferType offerToShow;

    public void SetOfferToShow(MonsterOfferType offer) => offerToShow = offer;

    protected override void Init() => SetParent(PersistentAnchor.Get());
}
