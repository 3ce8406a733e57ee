/*
 * Shows the guide's text for the current tutorial step and leaves holes in the darkened screen
 * where widgets are highlighted. The stage comes from TutorialState and the step number is kept in
 * the popup, and together they select the text and the buttons. Setup starts a stage at step 0,
 * and later steps arrive through SetupCharacterAccordingToCurrentStep. Start and decline go to
 * FTUEManager, while the end button closes the popup directly.
 */
#include "screens/tutorial/FTUEPopup.h"

#include "screens/tutorial/FTUEManager.h"
#include "screens/tutorial/TutorialSteps.h"
#include "screens/tutorial/TutorialUninteractableHighlight.h"
#include "state/player/PlayerData.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/Popups.h"

namespace
{
// Leaves out the opening stage and Completed, which have no task. TutorialSteps lists nine stages
// numbered from 0, so Completed is 8 and this gives 7.
constexpr int StagesWithTasks = int(FTUEStage::Completed) - 1;

/// Whether the player has to click something in this popup during the tutorial.
bool IsUsedInTutorial(const BaseHardPopup &popup)
{
    using enum HardPopup;
    return popup.Popup() == InventoryItemInteractionPopup || popup.Popup() == CombatLootPopup ||
           popup.Popup() == ShopPurchaseConfirmationPopup;
}
} // namespace

FTUEPopup::FTUEPopup()
{
    UseBlockingBackground = CanCloseWithEsc = CloseFromBackgroundClick = HidePopupOnTabChange = false;
    HasOwnBackground = KeepWhenAllClose = true;
    DoHideAnimation = false;
    WhileActive(startTutorial.OnClick, EnterNextStage);
    WhileActive(declineTutorial.OnClick, OnDeclineTutorialButtonPressed);
    WhileActive(skipTutorial.OnClick, [this] { OnQuitButtonPressed(); });
    WhileActive(endTutorial.OnClick, [this] { Close(); });
    // Covers changes of the stage only. A new step within the same stage raises no such event, so
    // SetupCharacterAccordingToCurrentStep refreshes the texts itself.
    KeepFresh([this] { SetupStageInfo(); }, TutorialState::OnStageChanged);
}

void FTUEPopup::Setup()
{
    currentStep = 0;
    if (!IsVisible())
        Show();
    SetupCharacterAccordingToCurrentStep(0);
}

void FTUEPopup::SetupCharacterAccordingToCurrentStep(int step)
{
    currentStep = step;
    // The character and the bubble can be hidden separately, so each step shows both again.
    ShowCharacter();
    ShowSpeechBubble();
    SetupStageInfo();
    MoveInFrontOfTargets();
}

void FTUEPopup::SetupStageInfo()
{
    const auto stage = TutorialState::CurrentStage();
    const bool begins = stage == FTUEStage::BeginTutorialStage;
    const bool ends = stage == FTUEStage::Completed;
    for (auto *button : {&startTutorial, &declineTutorial})
        button->SetVisible(begins);
    for (auto *widget : {&currentStage, &skipTutorial})
        widget->SetVisible(!ends);
    endTutorial.SetVisible(ends);
    // Steps count from 0 in the code but from 1 for the player. The third step of stage 1, which
    // has three steps, passes 1, 7, 3 and 3, and its text key below ends in "1_2".
    currentStage.SetMarkup(
        Markup::Localized("current_tutorial_stage",
                          {int(stage), StagesWithTasks, currentStep + 1, TutorialSteps::Of(stage).size()}));
    speechBubble.SetMarkup(Markup::Localized(
        "tutorial_info_stage_" + std::to_string(int(stage)) + '_' + std::to_string(currentStep),
        begins ? Markup::Values{PlayerData::Instance().Username} : Markup::Values()));
}

/// Moves the guide above the popups that the tutorial uses. Messages, dialogs and the loading popup stay
/// above the guide.
void FTUEPopup::MoveInFrontOfTargets()
{
    // Works on a list taken before anything moves. The guide goes to the front first, and then the
    // other active popups pass it one by one in their listed order.
    const auto stack = ParentViewModel()->ChildViewModels();
    MoveToFront();
    for (auto *viewModel : stack)
        if (auto *popup = qobject_cast<BaseHardPopup *>(viewModel);
            popup && popup != this && popup->IsActive() && !IsUsedInTutorial(*popup))
            popup->MoveToFront();
}

void FTUEPopup::updateHoles()
{
    // The target has to be updated first, because its area is read right below.
    target.UpdateArea();
    QVariantList next;
    if (!target.HighlightedArea().isEmpty())
        next.push_back(target.HighlightedArea());
    for (const auto *widget : TutorialUninteractableHighlight::All())
        if (widget->IsDrawn())
            next.push_back(widget->VisibleBounds());
    // This runs for each frame, so the signal is held back unless a hole has appeared, moved or
    // gone.
    if (next == holes)
        return;
    holes = next;
    Q_EMIT holesChanged();
}

void FTUEPopup::EnterNextStage()
{
    FTUEManager::Instance().ProgressCurrentStage();
}

ConfirmationPopup &FTUEPopup::OnDeclineTutorialButtonPressed()
{
    // Returns the dialog so that OnQuitButtonPressed can attach its close action. The decline
    // button ignores the result.
    return Popups::Ask("quit_tutorial_confirmation_text", [] { FTUEManager::Instance().ForceQuitTutorial(); },
                       {.actionKey = "skip_tutorial"});
}

/// Opens a confirmation dialog, and hides the tutorial's popup until the dialog closes.
void FTUEPopup::OnQuitButtonPressed()
{
    window.SetVisible(false);
    OnDeclineTutorialButtonPressed().SetUpCloseAction([this] { window.SetVisible(true); });
}
