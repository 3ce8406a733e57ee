#include "screens/tutorial/FTUEManager.h"

#include <algorithm>

#include "engine/AnalyticsManager.h"
#include "messages/ItemMessages.h"
#include "screens/tutorial/FTUEPopup.h"
#include "session/NetworkClient.h"
#include "session/ServerErrors.h"
#include "state/account/Achievements.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "state/shop/ShopPurchases.h"
#include "state/skilling/TaskManager.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"
#include "ui/widgets/GenericHoverEdgeButton.h"

namespace
{
constexpr double ResponseTimeoutSeconds = 5; // The loading popup has the same timeout.
constexpr double DoubleClickSeconds = 0.3;

bool IsOpenTab(const TutorialStep &step)
{
    const auto *tab = step.IsTab ? qobject_cast<GenericHoverEdgeButton *>(step.FindTarget()) : nullptr;
    return tab && tab->IsSelected();
}
} // namespace

FTUEManager::FTUEManager()
    : guide(*PopupManager::Instance().GetPopup<FTUEPopup>()),
      highlighter(
          guide.target, [this] { return IsAwaitingResult(); }, [this](size_t step) { BeginStep(step); })
{
}

/// Closes the tutorial without finishing it. The next scene continues at the same stage.
FTUEManager::~FTUEManager()
{
    highlighter.Clear();
    guide.Close();
    TutorialState::Reset();
}

bool FTUEManager::InitializeTutorial(FTUEStage stage)
{
    if (stage < FTUEStage::BeginTutorialStage || stage > FTUEStage::Completed) {
        Log::Error("The server names a tutorial stage that does not exist: " + std::to_string(int(stage)));
        stage = FTUEStage::Completed;
    }
    TutorialState::SetStage(stage);
    if (stage == FTUEStage::Completed) {
        Log::Info("Tutorial already completed!");
        whileRunning.Clear();
        highlighter.Clear();
        guide.Close();
        return false;
    }
    if (stage == FTUEStage::EquipItemsStage) // The server does this as well.
        PlayerData::Instance().Equipment.UnequipEverything();
    Log::Info("Setting up tutorial. Current stage: " + EnumName(stage));
    SubscribeToGame();
    BeginStage();
    return true;
}

void FTUEManager::SubscribeToGame()
{
    whileRunning.Clear();
    whileRunning.Subscribe(TutorialHighlightableObject::OnInteraction, [this] { OnInteraction(); });
    whileRunning.Subscribe(FightManager::OnKill, [this] { FinishStep(StepEnd::Kill); });
    whileRunning.Subscribe(TutorialState::OnTaskCompleted, [this](const JobTask &completed) {
        // Only the step's own task finishes the step. The task of an earlier step may still be running.
        if (completed.Name == Steps()[furthestStep].TaskName)
            FinishStep(StepEnd::Completion);
    });
    whileRunning.Subscribe(ShopPurchases::OnPurchased, [this] { FinishStep(StepEnd::Purchase); });
    whileRunning.Subscribe(PlayerEquipment::OnEquipItem, [this] { FinishStep(StepEnd::Equipping); });
    // Waits for the completion of a started task. The server may report it shortly after the end of the
    // progress bar.
    whileRunning.Subscribe(TaskManager::OnStartTask, [this] {
        awaitsResponseUntil =
            Clock::Now() + TaskManager::Instance().GetCurrentTaskTime() + ResponseTimeoutSeconds;
    });
    whileRunning.Subscribe(ServerErrors::OnReceived, [this] { awaitsResponseUntil = 0; });
}

const std::vector<TutorialStep> &FTUEManager::Steps() const
{
    return TutorialSteps::Of(TutorialState::CurrentStage());
}

void FTUEManager::BeginStage()
{
    furthestStep = 0;
    BeginStep(0);
}

void FTUEManager::BeginStep(size_t step)
{
    currentStep = step;
    furthestStep = std::max(furthestStep, step);
    ignoresClicksUntil = Clock::Now() + DoubleClickSeconds;
    awaitsResponseUntil = 0;
    highlighter.Highlight(Steps(), step);
    if (step == 0)
        guide.Setup();
    else
        guide.SetupCharacterAccordingToCurrentStep(int(step));
}

void FTUEManager::ProgressCurrentStage()
{
    if (TutorialState::IsCompleted())
        return;
    Log::Info("ProgressCurrentStage");
    auto next = currentStep + 1;
    while (next < Steps().size() && IsOpenTab(Steps()[next])) // The tab to click is already open.
        ++next;
    if (next < Steps().size()) {
        BeginStep(next);
        Log::Info("Progressed. Current progress: " + std::to_string(currentStep));
    } else {
        Log::Info("That was the last step in this stage.");
        MoveToNextStage();
    }
    TutorialState::OnFTUEProgressed();
}

void FTUEManager::MoveToNextStage()
{
    const auto next = FTUEStage(int(TutorialState::CurrentStage()) + 1);
    const bool isLast = next == FTUEStage::Completed;
    isLast ? End() : TutorialState::SetStage(next);
    NetworkClient::SendData(ProgressTutorialMessage());
    Log::Info("Moved to stage: " + EnumName(next));
    BeginStage(); // Also after the last stage, to show the closing text.
    if (!isLast)
        return;
    Achievements::Unlock(AchievementType::TutorialCompleted);
    AnalyticsManager::CreateAnalyticsEvent(AnalyticsEvent::tutorial_completed);
}

void FTUEManager::ForceQuitTutorial()
{
    if (TutorialState::IsCompleted())
        return;
    TaskManager::Instance().TryCancelActiveTask();
    End();
    NetworkClient::SendData(QuitTutorialMessage());
    Achievements::Unlock(AchievementType::TutorialCompleted);
    guide.Close();
    Popups::CloseAll();
    AnalyticsManager::CreateAnalyticsEvent(AnalyticsEvent::tutorial_skipped);
}

/// Finishes the tutorial. Opens the home page if the player is in a fight or its lobby.
void FTUEManager::End()
{
    whileRunning.Clear();
    highlighter.Clear();
    const bool isFighting = FightManager::Instance().Task();
    TutorialState::SetStage(FTUEStage::Completed);
    auto &navigation = NavigationManager::Instance();
    if (isFighting)
        navigation.SelectTab(Content::HomePage);
    if (navigation.ActiveContent() == Content::HomePage)
        // Scrolls to the tab of the home page, which is the first one.
        navigation.tabScroll.SetPosition({});
}

/// Clicks the highlighted widget first and then finishes the step. The step may complete the stage, and the
/// server must receive the player's action before the message that completes the stage.
void FTUEManager::OnInteraction()
{
    auto *object = guide.target.HighlightedWidget();
    if (!object || !object->IsInteractable() || Clock::Now() < ignoresClicksUntil || IsAwaitingResult())
        return;
    bool hasSentRequest = false;
    const auto requests = NetworkClient::OnSending.Subscribe([&](auto) { hasSentRequest = true; });
    object->click();
    if (Steps()[currentStep].End == StepEnd::Click)
        ProgressCurrentStage();
    else if (hasSentRequest)
        awaitsResponseUntil = Clock::Now() + ResponseTimeoutSeconds;
}

/// Finishes the furthest step that was reached, even if the tutorial has gone back to an earlier one. It goes
/// back when the highlighted widget disappears, for example because its popup was closed.
void FTUEManager::FinishStep(StepEnd end)
{
    if (Steps()[furthestStep].End != end)
        return;
    currentStep = furthestStep;
    ProgressCurrentStage();
}

bool FTUEManager::IsAwaitingResult() const
{
    return Clock::Now() < awaitsResponseUntil ||
           (Steps()[currentStep].End == StepEnd::Kill && FightManager::Instance().IsRunning());
}
