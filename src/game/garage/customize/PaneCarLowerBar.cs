/*
 * Switches the customising screen between colours, decals or body kits, and neons, and shows the
 * controls of the chosen tab. Refresh works out whether neons are on offer and leaves a closed tab
 * before it redraws, while a press goes through TrySwitching, which ignores closed tabs. Both end
 * in SwitchBlends, which sets up what is shown and then lights or darkens the neons through
 * decalsWindow. That window has to be set before either of them runs.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The three tabs of the customising screen, each with its own controls.</summary>
public sealed class PaneCarLowerBar : Component
{
    public required Tab colorsBlend;
    public required Tab decalsBlend;
    public required Tab neonsBlend;

    /// <summary>Body kits take the place of decals on some cars.</summary>
    public required TMProLocalizedLabel decalsName;

    public required SceneObject colorControls;
    public required SceneObject decalControls;
    public required SceneObject neonControls;
    public required SceneObject decalsCycler;
    public required SceneObject partGroupCycler;

    /// <summary>Prices and the use button of decals and body kits.</summary>
    public required SceneObject decalOffer;

    public required SceneObject neonBuyButton;
    public required Label neonPrice;

    /// <summary>Lights the neons up and puts them out, to compare.</summary>
    public required SceneObject neonSwitchButton;

    public CustomizeDecalsWindow decalsWindow = null!;

    /// <summary>
    /// Used up by OnEnabled, which puts it back to Colors, so a choice made through OpenOn holds
    /// for one showing only.
    /// </summary>
    private Option firstOption;

    /// <summary>Whoever has bought neons goes on changing them when they are switched off.</summary>
    private bool shouldNeonsBeActive = true;

    private bool canSwitchNeons;
    private string? carId;

    /// <summary>What is being changed.</summary>
    public enum Option
    {
        Colors = 0,
        Decals = 1,
        Neons = 2,
    }

    public Option optionChosen { get; private set; }

    /// <summary>Whoever learned to play before this lesson existed needs it no more.</summary>
    private static CustomizeTutorialStep Step => TutorialManager.Instance is { IsDone: true, CustomizeStep: CustomizeTutorialStep.NotStarted }
        ? CustomizeTutorialStep.Finished
        : TutorialManager.Instance.CustomizeStep;

    public void SetCarId(string id) => carId = id;

    public void ColorsAction() => TrySwitching(Option.Colors);

    public void DecalsAction() => TrySwitching(Option.Decals);

    public void NeonsAction() => TrySwitching(Option.Neons);

    /// <summary>Lets the next showing begin with a tab.</summary>
    public void OpenOn(Option option) => firstOption = option;

    /// <summary>
    /// Dark neons are lit and lit ones put out. Bought neons stay as they are, since NeonShowOff
    /// leaves them alone.
    /// </summary>
    public void SwitchNeonsAction() => ShowNeons(decalsWindow.neons.IsDark);

    public void Refresh()
    {
        shouldNeonsBeActive = RemoteConfig.Instance.NeonsEnabled || CarManager.Instance.GetPlayerCar(carId) is { areNeonsBought: true };
        // The lesson may have closed the tab since it was chosen. Colors are closed only at steps
        // past ChangedColor, where Decals are open, so one of the two can be shown.
        if (!IsOpen(optionChosen))
        {
            optionChosen = IsOpen(Option.Colors) ? Option.Colors : Option.Decals;
        }
        neonsBlend.Object.SetActive(shouldNeonsBeActive);
        SwitchBlends(optionChosen);
    }

    public void SetSwitchNeonButtonActive(bool active) => canSwitchNeons = active;

    /// <summary>The lesson opens one tab after the other.</summary>
    public void RefreshTabs() => (colorsBlend.State, decalsBlend.State, neonsBlend.State) =
        (StateOf(Option.Colors), StateOf(Option.Decals), StateOf(Option.Neons));

    protected override void OnEnabled() => (optionChosen, firstOption) = (firstOption, Option.Colors);

    private void TrySwitching(Option option)
    {
        if (IsOpen(option))
        {
            SwitchBlends(option);
        }
    }

    /// <summary>
    /// At ChangedColor both Colors and Decals are open, a step between that and Finished leaves
    /// Decals alone, and Finished opens all three, neons only if they are on offer.
    /// </summary>
    private bool IsOpen(Option option) => option switch
    {
        Option.Colors => Step is <= CustomizeTutorialStep.ChangedColor or CustomizeTutorialStep.Finished,
        Option.Decals => Step >= CustomizeTutorialStep.ChangedColor,
        _ => shouldNeonsBeActive && Step == CustomizeTutorialStep.Finished,
    };

    private void SwitchBlends(Option option)
    {
        // Has to come before RefreshTabs, because StateOf compares each tab with it.
        optionChosen = option;
        var car = CarManager.Instance.GetPlayerCar(carId);
        RefreshTabs();
        colorControls.SetActive(option == Option.Colors);
        decalControls.SetActive(option == Option.Decals);
        decalOffer.SetActive(option == Option.Decals);
        decalsName.Refresh(decalsWindow.hasPartGroups ? "ui_body_kits" : "ui_decals");
        decalsCycler.SetActive(!decalsWindow.hasPartGroups);
        partGroupCycler.SetActive(decalsWindow.hasPartGroups);
        neonControls.SetActive(option == Option.Neons);
        // Without a car the pattern fails, so both neon buttons stay hidden and the price below is
        // taken as 0.
        neonBuyButton.SetActive(option == Option.Neons && car is { areNeonsBought: false });
        neonSwitchButton.SetActive(canSwitchNeons && car is { areNeonsBought: false });
        neonPrice.Text = FormatHelper.FormatAmount(car?.Data.neonPrice ?? 0);
        if (option == Option.Decals)
        {
            decalsWindow.Refresh();
        }
        else
        {
            MenuControl.instance?.mainShowcase?.SeeFromAbove(false);
        }
        // Leaving the neons tab takes away a colour that was only tried on. Entering it with a
        // dark car whose neons aren't bought shows a sample.
        ShowNeons(option == Option.Neons);
    }

    /// <summary>
    /// The chosen tab counts as selected before IsOpen is asked. With Colors chosen at
    /// ChangedColor, the three tabs come out as Selected, Normal and Locked.
    /// </summary>
    private TabState StateOf(Option option) =>
        option == optionChosen ? TabState.Selected : IsOpen(option) ? TabState.Normal : TabState.Locked;

    private void ShowNeons(bool areLit)
    {
        if (areLit)
        {
            decalsWindow.neons.NeonShowOn();
        }
        else
        {
            decalsWindow.neons.NeonShowOff();
        }
    }
}
