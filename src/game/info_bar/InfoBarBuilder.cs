/*
 * Creates the scene objects of the bar, connects them and returns the finished InfoBar. Build runs
 * the constructor, which makes the root at the top of the screen, and then BuildBar, which adds
 * groups, sections and edges before filling them through the Build methods. Most parts are laid
 * out by themselves with Put and hung on a place, and these places are handed to InfoBarSpacer, so
 * positions given here are starting points. The caller still has to call Init on the result, since
 * no step here does so.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace Menu.PlayerInfo;

/// <summary>Builds the information bar. Its parts stand where a 4:3 screen has them; from there the spacer goes on.</summary>
public sealed class InfoBarBuilder
{
    private const float Height = 68;
    private const float Depth = -100;
    /// <summary>
    /// Places are measured from the middle of the bar, so the design reaches from -512 to 512.
    /// </summary>
    private const float HalfDesignWidth = 512;
    /// <summary>
    /// Also sets the first divider, which starts at 84 - 512 = -428, just where the back button
    /// ends.
    /// </summary>
    private const float BackWidth = 84;
    private const float CarWidth = 320;
    private const float NarrowCarWidth = 128;
    private const float FuelWidth = 160;
    private const float LongShopWidth = 151;
    private const float ShortShopWidth = 80;

    /// <summary>From the left edge of the cash to that of the gold.</summary>
    private const float CashWidth = 152;

    private static readonly Func<float, Sprite> Strip =
        Art.Surface("strip", 0, Palette.Night.WithAlpha(0.96f), Palette.Night.WithAlpha(0.8f));

    private static readonly TextStyle Figures = TextStyles.Text with { Weight = FontWeight.Bold, TabularDigits = true };

    private readonly Transform root;

    private InfoBarBuilder()
    {
        var bar = new SceneObject("InfoBar");
        root = bar.Transform;
        // The root is the middle of the strip, so it lies half a height below the top edge of the
        // screen.
        root.LocalPosition = new Vector3(0, ScreenLayout.HalfHeight - (Height / 2), Depth);
    }

    /// <param name="hasVersus">Whether the versus chips belong to the player's money.</param>
    public static InfoBar Build(bool hasVersus) => new InfoBarBuilder().BuildBar(hasVersus);

    private InfoBar BuildBar(bool hasVersus)
    {
        // Made before the strip and the fuel section, so it hangs on the root at first and moves
        // to the section once that exists.
        var fuelPanel = AddGroup("fuel panel", root);
        // So high up that it frames the gauge and leaves the title below the bar free.
        Put(Ui.Panel(Ui.Space(FuelWidth, 44)), fuelPanel, y: 20);
        AddStrip();
        var rightEdge = AddEdge("right edge", HalfDesignWidth, UIFloatingElement.UIFloatSide.Right);
        var (level, car, fuel) = (AddGroup("level", root), AddSection("car", root, CarWidth), AddSection("fuel", root, FuelWidth));
        // The money section is one unit wide because its real width depends on the amounts shown.
        // The spacer receives its background and its collider.
        var money = AddSection("money", rightEdge, 1);
        // Moves the light's right edge to its parent's origin, so that stretching the parent by
        // 200 covers -200 to 0 and grows only to the left.
        money.Light.LocalPosition = new Vector3(-0.5f, 0, 0);
        fuelPanel.SetParent(fuel.Place);
        // Behind the strip, from under which it slides out.
        fuelPanel.LocalPosition = new Vector3(0, 0, 1);
        var back = Ui.IconButton("back", 34, Palette.Headlight).Sized(BackWidth, Height).Hidden();
        // Inserted at the front of the children, so that the tint comes before the icon.
        back.Insert(0, Ui.Block(Color.White.WithAlpha(0.07f), Length.Fill, Length.Fill));
        var leftEdge = AddEdge("left edge", -HalfDesignWidth, UIFloatingElement.UIFloatSide.Left);
        // The sign and the back button share one place; the button starts hidden, and
        // ToggleBackButton swaps them.
        var sign = Put(Ui.Picture(GameSign.Whole, 47, 38), leftEdge, 44);
        Put(back, leftEdge, BackWidth / 2);
        // Both shop buttons stand at the same place. The spacer gets both, with their widths, to
        // choose between them.
        var (longShop, shortShop) = (AddShop(rightEdge, LongShopWidth), AddShop(rightEdge, ShortShopWidth));
        // Cash, gold and chips start at the same origin. The gold keeps its distance from the cash
        // by the offset given to BuildMoney and not by its group.
        var (cash, gold, chips) = (AddGroup("cash", rightEdge), AddGroup("gold", rightEdge), AddGroup("chips", rightEdge));
        var bar = new InfoBar
        {
            carDisplay = BuildCar(car.Place),
            fuelDisplay = BuildFuel(fuel.Place, fuelPanel),
            levelDisplay = BuildLevel(level),
            fundsDisplay = root.Object.AddComponent(new FundsDisplay
            {
                cashDisplay = BuildMoney(CurrencyType.Cash, cash, 0),
                premiumDisplay = BuildMoney(CurrencyType.Premium, gold, CashWidth),
                versusDisplay = hasVersus ? BuildMoney(CurrencyType.Versus, chips, 0) : null,
            }),
            backButton = back.Object,
            sign = sign.Object,
            xmasChain = AddFestiveChain(),
            shopOfferIndicator = Put(Ui.Dot(29), rightEdge, -12, 24).Object,
            spacer = root.Object.AddComponent(new InfoBarSpacer
            {
                startDivider = AddEdge("start", BackWidth - HalfDesignWidth, UIFloatingElement.UIFloatSide.Left),
                endDivider = AddDivider(AddEdge("end", -44, UIFloatingElement.UIFloatSide.Right)),
                endDividerMaxRatioOffset = -14,
                minLength = 300,
                levelGroup = level,
                divider1 = AddDivider(AddGroup("divider", root)),
                carMinLength = ScreenLayout.IsWide ? CarWidth : NarrowCarWidth,
                carGroup = car.Place,
                carCollider = car.Area,
                divider2 = AddDivider(AddGroup("divider", root)),
                fuelMinLength = FuelWidth,
                fuelGroup = fuel.Place,
                fuelCollider = fuel.Area,
                fuelBg = fuel.Light,
                shortShopButton = shortShop.Object,
                normalShopButton = longShop.Object,
                shortShopButtonLength = ShortShopWidth,
                normalShopButtonLength = LongShopWidth,
                cashCurrency = cash,
                premiumCurrency = gold,
                versusCurrency = chips,
                cashCurrencyWidth = CashWidth + 104,
                versusCurrencyWidth = 126,
                currencyPadding = 16,
                currencyBG = money.Light.Parent!,
                currencyCollider = money.Area,
            }),
        };
        // The handlers are methods of the bar and its displays, so they can be connected only
        // after these exist. The second argument names the action, and the bar's restriction check
        // reads the name from this button.
        back.Calls(bar.BackAction, "escape");
        longShop.Calls(bar.ShopAction, "shop_button");
        shortShop.Calls(bar.ShopAction, "shop_button");
        // The whole money area opens the shop as well, not just the shop button.
        money.Button.SetAction(bar.ShopAction);
        car.Button.SetAction(bar.carDisplay.PressedAction);
        fuel.Button.SetAction(bar.fuelDisplay.PressedAction);
        return root.Object.AddComponent(bar);
    }

    /// <summary>The dark strip, which keeps touches from what lies behind it.</summary>
    private void AddStrip()
    {
        Put(
            Ui.Over(
                Ui.Surface(Strip),
                Ui.Block(Color.White.WithAlpha(0.12f), Length.Fill, 1).At(Anchor.Bottom)).Sized(Length.Fill, Height),
            root);
        // Wider than the screen layout needs, and at depth 10 it lies behind the sections'
        // colliders at depth 5, so those get a press first.
        root.Object.AddComponent(new BoxCollider { Size = new Vector3(4000, Height, 1), Center = new Vector3(0, 0, 10) });
    }

    private static LevelDisplay BuildLevel(Transform group)
    {
        var number = Ui.Text("", TextStyles.Head.Running());
        // On a narrow screen the bar is hidden but still built, because the level display needs
        // one to write to.
        var bar = Ui.Bar(6, Palette.Level, out var progress).Wide(76).Hidden(!ScreenLayout.IsWide);
        Put(Ui.Row(8, Ui.Icon("xp", 26, Palette.Level), number, bar), group);
        return group.Object.AddComponent(new LevelDisplay
        {
            display = number.Object.AddComponent(new AnimatedDisplay { display = number }),
            bar = bar.Object.AddComponent(new AnimatedProgressBar { bar = progress.mainBar }),
        });
    }

    private static CarInfoDisplay BuildCar(Transform group)
    {
        var tier = Ui.Picture(null, 36, 36).Hidden();
        var name = Ui.Text("", TextStyles.Text.Cut()).Wide(Length.Fill).Hidden(!ScreenLayout.IsWide);
        var rating = Ui.Text("", TextStyles.Won.Sized(34));
        // On a wide screen the name fills what the tier and rating leave of 320 - 28 = 292 units.
        // On a narrow one it is hidden and the row is only as wide as its content.
        Put(Ui.Row(10, tier, name, rating).Wide(ScreenLayout.IsWide ? CarWidth - 28 : Length.Hug), group);
        return group.Object.AddComponent(new CarInfoDisplay { tierPic = tier, carNameDisplay = name, rankDisplay = rating });
    }

    private static FuelDisplay BuildFuel(Transform group, Transform panel)
    {
        var icon = Ui.Icon("fuel", 28, Palette.Fuel);
        // Lies over the normal icon in the same place and is switched on by FuelDisplay when fuel
        // is scarce.
        var mark = Ui.Icon("fuel", 28, Palette.Stop).Hidden();
        var gauge = Ui.FuelBar(ScreenLayout.IsWide ? 107 : 50, 18, 10, out var bar);
        var count = Ui.Text("", Figures.In(Palette.Fuel));
        var endless = Ui.Icon("infinity", 28, Palette.UnlimitedFuel).Hidden();
        // The row's transform is kept because the fuel animation moves and scales the whole gauge,
        // apart from the panel behind it.
        var row = Put(Ui.Row(8, Ui.Over(icon, mark), gauge, count, endless), group);
        // The sprite of the main part is looked up among inactive objects too, so it is found
        // whatever state the bar starts in.
        return group.Object.AddComponent(new FuelDisplay
        {
            bar = bar,
            mainPart = bar.mainBar.Object.GetComponentInChildren<SpriteRenderer>(includeInactive: true)!,
            countDisplay = count,
            noFuelMark = mark.Object,
            infinityPic = endless.Object,
            bg = panel,
            main = row,
        });
    }

    private static AnimatedDisplay BuildMoney(CurrencyType currency, Transform group, float x)
    {
        // Up to the next currency, or to the shop's button.
        var room = currency switch { CurrencyType.Cash => 104f, CurrencyType.Premium => 72f, _ => 92f };
        // The width is fixed and the text shrinks to fit, so a large amount does not push into its
        // neighbour.
        var amount = Ui.Text("", Figures.In(currency.Color()) with { Fit = TextFit.Shrink }).Wide(room);
        // The 36 are the icon's 28 and the gap of 8. Since Put places the middle, half the total
        // is added: cash has (104 + 36) / 2 = 70 and so covers 0 to 140, short of the gold at 152.
        Put(Ui.Row(8, Ui.Icon(currency.Icon(), 28, currency.Color()), amount), group, x + ((room + 36) / 2));
        return amount.Object.AddComponent(new AnimatedDisplay { display = amount });
    }

    private static Pressable AddShop(Transform edge, float width)
    {
        // A long word shrinks; a short one stands in the middle with its sign.
        var words = Ui.Text("", TextStyles.Head.Sized(30).Cut()).Localized("ui_shop");
        // Below the long width only the icon is shown.
        var content = Ui.Row(8, Ui.Icon("shop", 30), words.Hidden(width < LongShopWidth)).Padded((12, 0));
        var button = Ui.Pressable(Ui.Block(Color.White.WithAlpha(0.07f), Length.Fill, Length.Fill), content).Sized(width, Height - 1);
        // Half a width to the left, so the button's right side meets the edge.
        Put(button, edge, -width / 2);
        return button;
    }

    private SceneObject AddFestiveChain()
    {
        const float Pitch = 44;
        var colors = new[] { Palette.Gold, Palette.Stop, Palette.Fine, Palette.Level };
        var chain = AddGroup("festive chain", root);
        chain.LocalPosition = new Vector3(0, -Height / 2, 0);
        // One more than the whole steps that fit: a width of 1024 gives 23 + 1 = 24 bulbs.
        var bulbs = (int)(ScreenLayout.VisibleSize.X / Pitch) + 1;
        for (var i = 0; i < bulbs; i++)
        {
            // Centres the row on the bar: with 24 bulbs it runs from -11.5 to 11.5 steps, which is
            // -506 to 506.
            var x = (i - ((bulbs - 1) / 2f)) * Pitch;
            Put(Ui.Picture(Art.Glow(colors[i % colors.Length]), 44, 44), chain, x, -6);
            Put(Ui.Picture(Art.Disc, 8, 8, colors[i % colors.Length]), chain, x, -6);
        }
        // Stays hidden until SetXmas switches it on.
        chain.Object.SetActive(false);
        return chain.Object;
    }

    /// <summary>
    /// An edge is a group with a floating element that ties it to one side. What hangs on it keeps
    /// its distance from that side, so x is negative for parts on the right.
    /// </summary>
    private Transform AddEdge(string name, float x, UIFloatingElement.UIFloatSide side)
    {
        var edge = AddGroup(name, root);
        edge.LocalPosition = new Vector3(x, 0, 0);
        edge.Object.AddComponent(new UIFloatingElement { side = side });
        return edge;
    }

    private static Transform AddGroup(string name, Transform parent) => new SceneObject(name, parent).Transform;

    /// <summary>
    /// Returns the place it was given, so that a group can be made, filled and passed to the spacer
    /// in one expression.
    /// </summary>
    private static Transform AddDivider(Transform place)
    {
        Put(Ui.Block(Color.White.WithAlpha(0.14f), 1, 34), place);
        return place;
    }

    /// <summary>A part of the bar that can be pressed from edge to edge and lights up meanwhile.</summary>
    private static Section AddSection(string name, Transform parent, float width)
    {
        var place = AddGroup(name, parent);
        // The extra background level lets the light be shifted within a parent that is itself
        // resized, as the money section needs.
        var light = AddGroup("light", AddGroup("background", place));
        // Starts disabled; the flash component below holds it and lights it during a press.
        var picture = light.Object.AddComponent(new SpriteRenderer(Art.White)
        {
            Size = new Vector2(width, Height),
            Color = Color.White.WithAlpha(0.08f),
            Enabled = false,
        });
        place.Object.AddComponent(new MenuButtonFlashEnable { sprites = [picture] });
        // The section's name is also its button's action name, so renaming a section changes the
        // name its action goes by.
        return new Section(
            place,
            light,
            place.Object.AddComponent(new BoxCollider { Size = new Vector3(width, Height, 1), Center = new Vector3(0, 0, 5) }),
            place.Object.AddComponent(new MenuButton { actionName = name }));
    }

    /// <summary>Lays a part out by itself and hangs it on a place that the spacer moves.</summary>
    private static Transform Put(Element part, Transform place, float x = 0, float y = 0)
    {
        // Gives the part a layout of its own, independent of the place it hangs on.
        part.Object.AddComponent<ScreenLayout>();
        part.Transform.SetParent(place);
        // Set after the parent, because the position is meant relative to the place.
        part.Transform.LocalPosition = new Vector3(x, y, 0);
        return part.Transform;
    }

    private readonly record struct Section(Transform Place, Transform Light, BoxCollider Area, MenuButton Button);
}
