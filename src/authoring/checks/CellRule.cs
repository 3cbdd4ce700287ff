using System.Text.RegularExpressions;
using Data.Utils;
using VortaRun.Authoring.Import;
using VortaRun.Rules;

namespace VortaRun.Authoring.Checks;

/// <summary>Says what is wrong with a cell, or nothing.</summary>
internal delegate string? CellRule(string cell, ContentFiles files);

/// <summary>What the cells of content sheets may hold.</summary>
internal static partial class Cells
{
    public static readonly CellRule Anything = (_, _) => null;

    public static readonly CellRule Text = (cell, _) =>
        cell.Length == 0 ? "is empty" : cell != cell.Trim() ? $"has blanks around it: '{cell}'" : null;

    /// <summary>Somebody's name; programs that save in an old encoding put question marks for foreign letters.</summary>
    public static readonly CellRule Name = (cell, files) =>
        cell.Contains('?') ? $"has lost its letters; save the table as Unicode text (UTF-8): '{cell}'" : Text(cell, files);

    public static readonly CellRule Number = (cell, _) => DataLoaderUtils.IsFloat(cell) ? null : $"is no number: '{cell}'";

    /// <summary>What something costs in real money; nothing is sold for nothing.</summary>
    public static readonly CellRule RealPrice = (cell, _) =>
        DataLoaderUtils.ToFloat(cell) > 0 ? null : $"must be a price of more than 0: '{cell}'";

    public static readonly CellRule Whole = Between(int.MinValue, int.MaxValue);

    /// <summary>A whole number that is not negative.</summary>
    public static readonly CellRule Amount = Between(0, int.MaxValue);

    public static readonly CellRule Tier = Between(1, RaceTier.Count);

    /// <summary>How long something is on offer.</summary>
    public static readonly CellRule Hours = Between(1, 10_000);

    public static readonly CellRule Percent = Between(0, 100);

    public static readonly CellRule Flag = OneOf("0", "1");

    public static readonly CellRule Colour = Like(ColourForm(), "no colour");

    public static readonly CellRule NumberRange = Like(RangeForm(), "no range 'least;most'");

    public static readonly CellRule Condition = Like(ConditionForm(), "no comparison");

    public static readonly CellRule TextId = (cell, files) => files.HasText(cell) ? null : $"has no text: '{cell}'";

    public static readonly CellRule Car = IdOf("cars", "id");

    public static readonly CellRule Decal = IdOf("decals", "id");

    public static readonly CellRule Lootbox = IdOf("lootboxes_boxes", "lootboxes_boxes_id");

    /// <summary>Money and a box, each named once.</summary>
    public static readonly CellRule Money = (cell, files) =>
        !MoneyForm().IsMatch(cell) ? $"is no amount such as \"C:500 G:20\": '{cell}'"
        : cell.Split(' ').CountBy(part => part[0]).Any(kind => kind.Value > 1) ? $"names something twice: '{cell}'"
        : CurrencyField.GetLootboxIdFromField(CurrencyField.Split(cell)) is { Length: > 0 } box ? Lootbox(box, files)
        : null;

    public static readonly CellRule Product = IdOf("shop_iap", "shop_item_id");

    public static readonly CellRule Blueprint = IdOf("blueprints", "blueprints_id");

    public static CellRule IdOf(string sheet, string column) => (cell, files) =>
        files.HasId(sheet, column, cell) ? null : $"is not in {sheet}: '{cell}'";

    public static CellRule Between(int least, int most) => (cell, _) =>
        DataLoaderUtils.ToNullInt(cell) is not { } number ? $"is no whole number: '{cell}'"
        : number < least || number > most ? $"must be from {least} to {most}: {number}"
        : null;

    /// <summary>Names what can be chosen.</summary>
    public static string Choice(IEnumerable<string> words) =>
        words.ToArray() is { Length: > 2 } many ? $"one of {string.Join(", ", many)}" : string.Join(" or ", words);

    public static CellRule OneOf(params string[] words) => (cell, _) =>
        words.Contains(cell) ? null : $"must be {Choice(words)}: '{cell}'";

    /// <summary>The name of something that the program draws.</summary>
    public static CellRule Drawn(IEnumerable<string> names) => (cell, _) =>
        names.Contains(cell) ? null : $"is not drawn by the program: '{cell}'";

    public static CellRule Like(Regex form, string problem) => (cell, _) => form.IsMatch(cell) ? null : $"is {problem}: '{cell}'";

    /// <summary>Allows some words beside what the rule allows.</summary>
    public static CellRule Or(this CellRule rule, params string[] words) => (cell, files) =>
        words.Contains(cell) ? null : rule(cell, files);

    public static CellRule OrEmpty(this CellRule rule) => rule.Or("");

    /// <summary>Asks for a name among the texts, too: that of the id.</summary>
    /// <param name="texts">Begins the ids of such texts.</param>
    public static CellRule WithName(this CellRule rule, string texts) => (cell, files) =>
        rule(cell, files) ?? (files.HasText(texts + cell) ? null : $"has no name; add a text {texts}{cell}");

    /// <summary>So many whole numbers, each larger than the one before it by a step or more.</summary>
    public static CellRule Rising(int count, char separator = ' ', int step = 0) => (cell, _) =>
        cell.Split(separator).Select(DataLoaderUtils.ToNullInt).ToArray() is var numbers
        && numbers.Length == count && numbers.Prepend(0).Zip(numbers).All(pair => pair.Second - pair.First >= step)
            ? null
            : $"must be {count} whole numbers joined by '{separator}', {(step > 0 ? "each larger than" : "none smaller than")} the one before it: '{cell}'";

    /// <summary>Items that are joined by ";", each of which must keep the rule.</summary>
    public static CellRule ListOf(CellRule rule, char separator = ';') => (cell, files) =>
        cell.Split(separator).Select(item => rule(item, files)).FirstOrDefault(problem => problem != null);

    [GeneratedRegex("^([0-9A-Fa-f]{6}|[0-9A-Fa-f]{8})$")]
    private static partial Regex ColourForm();

    [GeneratedRegex("^[0-9]+;[0-9]+$")]
    private static partial Regex RangeForm();

    [GeneratedRegex("^(==|!=|>=|<=|>|<)?[0-9]+$")]
    private static partial Regex ConditionForm();

    [GeneratedRegex("^[CGVL]:[0-9]+( [CGVL]:[0-9]+)*$")]
    private static partial Regex MoneyForm();
}
