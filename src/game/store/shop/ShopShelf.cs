using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>A row of cards that turns page by page; dots and arrows below it tell and change the page.</summary>
public sealed class ShopShelf : Stack
{
    public const int CardsPerPage = 3;
    public const float CardGap = 16;
    public const float CardHeight = 464;

    /// <summary>In pixels: a press stays within this way, a swipe that turns the page is longer than the next one.</summary>
    private const float LongestPress = 24;
    private const float LeastSwipe = 60;

    public required Stack Cards { get; init; }

    public required PagedHorizontalRoller Roller { get; init; }

    public required PageDots Dots { get; init; }

    /// <summary>Holds dots and arrows; a single page has none.</summary>
    public required Stack Pager { get; init; }

    public static ShopShelf Create()
    {
        var (cards, dots, roller) = (Ui.Row(CardGap), Ui.PageDots(), new PagedHorizontalRoller { changePageThreshold = LeastSwipe });
        var (back, next) = (Ui.IconButton("back", 34, Palette.Headlight), Ui.IconButton("next", 34, Palette.Headlight));
        var pager = Ui.Row(16, back, dots, next);
        var shelf = new SceneObject("shelf").AddComponent(new ShopShelf
        {
            Cards = cards,
            Roller = roller,
            Dots = dots,
            Pager = pager,
            IsColumn = true,
            Gap = 8,
        });
        shelf.Add(Ui.Scroll(cards, roller).Sized(ShopScreen.RoomWidth, CardHeight));
        shelf.Add(pager);
        back.Calls(shelf.TurnBack, ShopPane.ItemActionName);
        next.Calls(shelf.TurnOn, ShopPane.ItemActionName);
        return shelf;
    }

    /// <summary>Adds a card that moves the shelf when it is dragged.</summary>
    public void Put(ShopCard card)
    {
        Cards.Add(card);
        card.Object.GetComponent<MenuButton>()!.deadzoneLength = LongestPress;
    }

    /// <summary>Counts the pages anew and opens the first one.</summary>
    public void OpenFirstPage()
    {
        Roller.pageCount = (Cards.Transform.Children.Count(card => card.Object.IsAlive()) + CardsPerPage - 1) / CardsPerPage;
        Roller.pageWidth = ShopScreen.RoomWidth + CardGap;
        Roller.SetOnPageChange(OnPageChange);
        Roller.SetCurrentElement(0);
        Roller.MoveToEnd();
        Pager.Object.SetActive(Roller.pageCount > 1);
        OnPageChange(1);
    }

    private void OnPageChange(int currentPage) => Dots.Show(currentPage - 1, Roller.pageCount);

    public void TurnBack() => Turn(-1);

    public void TurnOn() => Turn(1);

    /// <summary>Beyond the last page comes the first one again.</summary>
    private void Turn(int pages)
    {
        var page = (Roller.currentPageIndex + pages + Roller.pageCount) % Roller.pageCount;
        Roller.PageChanged(page - Roller.currentPageIndex);
        Roller.Push(0);
    }
}
