namespace VortaRun.Rules;

/// <summary>Currency packs for some tiers, chosen by what the player's wallet holds.</summary>
public sealed class ShopSpecialItemData
{
    public Variant[] variants = [];
    public int[] allowedTiers = [];

    /// <summary>One pack and the wallet condition under which it is offered.</summary>
    public sealed class Variant
    {
        public string id = "";
        public Reward reward;
        public BoolOpType cashOp;
        public int cashValue;
        public BoolOpType premiumOp;
        public int premiumValue;
        public bool isDefault;
        public string descriptionExtra = "";
        public string extra = "";

        /// <summary>By how many percent the pack gives more than the shop does for the same money.</summary>
        public int BonusPercent => descriptionExtra switch
        {
            "10" => 10,
            "15" => 15,
            _ => 20,
        };

        public bool IsConditionSatisfied(int cash, int premium) => cashOp.Holds(cash, cashValue) && premiumOp.Holds(premium, premiumValue);
    }
}
