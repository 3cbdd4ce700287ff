using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>A friend in a list of those who can be sent something.</summary>
public sealed class ReturnFavorPlayerBox : Component
{
    private const float Height = 76;
    private const float PictureSize = 56;

    private readonly GiftTick fuel;
    private readonly GiftTick powerBoost;

    private ReturnFavorPlayerBox(SocialFriend friend, GiftTick fuel, GiftTick powerBoost) =>
        (Friend, this.fuel, this.powerBoost) = (friend, fuel, powerBoost);

    public SocialFriend Friend { get; }

    /// <summary>Builds the friend's row; the action learns of every tick.</summary>
    public static Pile Create(SocialFriend friend, bool isRequester, Action ticked, out ReturnFavorPlayerBox box)
    {
        ReturnFavorPlayerBox own = null!;
        var face = VersusAvatarFetcher.CreateFrame(PictureSize, out var picture);
        var fuel = GiftTick.Create("fuel", tick => own.Ticked(tick, isRequester, ticked), out var fuelTick);
        var boost = GiftTick.Create("boost", tick => own.Ticked(tick, isRequester, ticked), out var boostTick);
        var row = Ui.Over(
            Ui.Round(8, Color.White.WithAlpha(0.06f)),
            Ui.Row(16, face, Ui.Text(friend.Name, TextStyles.Text.Cut()).Wide(Length.Fill), fuel, boost)
                .Padded((12, 0)).Sized(Length.Fill, Length.Fill)).Sized(Length.Fill, Height);
        box = own = row.Object.AddComponent(new ReturnFavorPlayerBox(friend, fuelTick, boostTick));
        foreach (var gift in new[] { SocialMedia.Fuel, SocialMedia.PowerBoost })
        {
            own.TickOf(gift).Set(!isRequester || gift.Askers.Contains(friend.Id), isRequester && gift.WasAnswered(friend.Id));
        }
        picture.FetchAvatar(friend.Id);
        return row;
    }

    public GiftTick TickOf(SocialGift gift) => gift.Reward == SocialMedia.RewardType.Fuel ? fuel : powerBoost;

    /// <summary>Ticks one kind for a friend who can have it, and not the other.</summary>
    public void Choose(SocialGift gift, bool isChosen)
    {
        var tick = TickOf(gift);
        tick.IsTicked = isChosen;
        if (tick.IsTicked)
        {
            OtherThan(tick).IsTicked = false;
        }
    }

    /// <summary>A gift is returned with one thing; who has asked for both can get both.</summary>
    private void Ticked(GiftTick tick, bool isRequester, Action ticked)
    {
        if (!isRequester)
        {
            OtherThan(tick).IsTicked = false;
        }
        ticked();
    }

    private GiftTick OtherThan(GiftTick tick) => tick == fuel ? powerBoost : fuel;
}
