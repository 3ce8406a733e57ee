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
constexpr double LongestWaitForAnAnswer = 5; // as long as the loading popup waits
constexpr double DoubleClickSeconds = 0.3;

bool IsOpenTab(const TutorialStep &step)
{
    const auto *tab = step.IsTab ? qobject_cast<GenericHoverEdgeButton *>(step.FindTarget()) : nullptr;
    return tab && tab->IsSelected();
}
} // namespace

FTUEManager::FTUEManager()
    : guide(*PopupManager::Instance().GetPopup<FTUEPopup>()),
      light(
          guide.target, [this] { return IsAwaiting(); }, [this](size_t step) { BeginStep(step); })
{
}

/// The end of the scene is no end of the tutorial: the next one goes on where this has stopped.
FTUEManager::~FTUEManager()
{
    light.Clear();
    guide.Close();
    TutorialState::Forget();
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
        light.Clear();
        guide.Close();
        return false;
    }
    if (stage == FTUEStage::EquipItemsStage) // the server does the same
        PlayerData::Instance().Equipment.UnequipEverything();
    Log::Info("Setting up tutorial. Current stage: " + EnumName(stage));
    FollowGame();
    BeginStage();
    return true;
}

void FTUEManager::FollowGame()
{
    whileRunning.Clear();
    whileRunning.Subscribe(TutorialHighlightableObject::OnInteraction, [this] { OnInteraction(); });
    whileRunning.Subscribe(FightManager::OnKill, [this] { FinishStep(StepEnd::Kill); });
    whileRunning.Subscribe(TutorialState::OnProgress, [this](const JobTask &completed) {
        if (completed.Name == Steps()[furthestStep].TaskName) // the last step's may come once more
            FinishStep(StepEnd::Completion);
    });
    whileRunning.Subscribe(ShopPurchases::OnPurchased, [this] { FinishStep(StepEnd::Purchase); });
    whileRunning.Subscribe(PlayerEquipment::OnEquipItem, [this] { FinishStep(StepEnd::Wearing); });
    // Its bar may be full a moment before the server says so.
    whileRunning.Subscribe(TaskManager::OnStartTask, [this] {
        awaitedUntil = Clock::Now() + TaskManager::Instance().GetCurrentTaskTime() + LongestWaitForAnAnswer;
    });
    whileRunning.Subscribe(ServerErrors::OnReceived, [this] { awaitedUntil = 0; });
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
    currentProgress = step;
    furthestStep = std::max(furthestStep, step);
    pressableFrom = Clock::Now() + DoubleClickSeconds;
    awaitedUntil = 0;
    light.Highlight(Steps(), step);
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
    auto next = currentProgress + 1;
    while (next < Steps().size() && IsOpenTab(Steps()[next])) // there is nothing to press
        ++next;
    if (next < Steps().size()) {
        BeginStep(next);
        Log::Info("Progressed. Current progress: " + std::to_string(currentProgress));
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
    BeginStage(); // the last one, too: the guide says goodbye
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

/// A fight, or its lobby, is left for the home page.
void FTUEManager::End()
{
    whileRunning.Clear();
    light.Clear();
    const bool fights = FightManager::Instance().Task();
    TutorialState::SetStage(FTUEStage::Completed);
    auto &navigation = NavigationManager::Instance();
    if (fights)
        navigation.SelectTab(Content::HomePage);
    if (navigation.ActiveContent() == Content::HomePage)
        navigation.tabScroll.SetPosition({}); // its tab is the first, and may be out of sight
}

/// Presses what is lit, and only then goes on: the game must have done its part before the server hears of
/// the next stage.
void FTUEManager::OnInteraction()
{
    auto *object = guide.target.Object();
    if (!object || !object->IsInteractable() || Clock::Now() < pressableFrom || IsAwaiting())
        return;
    bool asksServer = false;
    const auto requests = NetworkClient::OnSending.Subscribe([&](auto) { asksServer = true; });
    object->click();
    if (Steps()[currentProgress].End == StepEnd::Press)
        ProgressCurrentStage();
    else if (asksServer)
        awaitedUntil = Clock::Now() + LongestWaitForAnAnswer;
}

/// The answer may come so late that the player has been sent back to ask again. What he would press for that
/// may be gone by now, such as the bow from his bag.
void FTUEManager::FinishStep(StepEnd end)
{
    if (Steps()[furthestStep].End != end)
        return;
    currentProgress = furthestStep;
    ProgressCurrentStage();
}

bool FTUEManager::IsAwaiting() const
{
    return Clock::Now() < awaitedUntil ||
           (Steps()[currentProgress].End == StepEnd::Kill && FightManager::Instance().IsRunning());
}
