#include "screens/combat/CombatActiveStaticPopup.h"

#include "engine/LocalizationManager.h"
#include "session/NetworkEvents.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/FightManager.h"
#include "state/skilling/TaskManager.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

CombatActiveStaticPopup::CombatActiveStaticPopup(Screen *above) : Screen(above)
{
    states = CombatStateManager::OnStateChanged.Subscribe([this] { FollowOwnFight(); });
    WhileActive(exitCombat.OnClick, [this] { OnExitCombatButtonPressed(); });
    WhileActive(returnToCombat.OnClick, [this] { OnReturnToCombatButtonPressed(); });
    WhileActive(TaskManager::OnStartTask, [this] { SetActive(false); });
    const auto exit = [this] { OnExitCombatButtonPressed(); };
    WhileActive(NetworkEvents::OnRaidStarted, exit);
    WhileActive(NetworkEvents::OnRaidLobbyCreated, exit);
    // His own fight has ended by itself by then.
    WhileActive(NetworkEvents::OnLocalPlayerJoinedRaid, [this] {
        if (task->IsClanBoss)
            exitCombatCallback();
    });
    KeepFresh([this] {
        if (task) // it is made before there is a fight to show
            monster.SetText(LocalizationManager::GetLocalizedValue(task->Name));
    });
}

void CombatActiveStaticPopup::Setup(const JobTask &task, std::function<void()> exitCombat,
                                    std::function<void()> returnToPreviousView)
{
    this->task = task;
    exitCombatCallback = std::move(exitCombat);
    returnToPreviousViewCallback = std::move(returnToPreviousView);
    monster.SetIcon("Combat/" + task.Name);
    SetActive(true);
    banner.SetScale(0);
    banner.SetScale(1, 0.25);
}

void CombatActiveStaticPopup::Hide(const JobTask &task)
{
    if (this->task && this->task->Name == task.Name)
        SetActive(false);
}

/// The player's own fight is the one whose end and return show in the combat state.
void CombatActiveStaticPopup::FollowOwnFight()
{
    const auto state = CombatStateManager::Instance().State();
    const auto *fought = FightManager::Instance().Task();
    const bool outOfView =
        state == CombatState::OutOfCombatViewSolo || state == CombatState::OutOfCombatViewGroup;
    if (outOfView && fought)
        Setup(*fought, [] { FightManager::Instance().EndCombat(true); });
    else if (!task || !task->IsClanBoss)
        SetActive(false);
}

void CombatActiveStaticPopup::OnExitCombatButtonPressed()
{
    if (task->IsClanBoss)
        return exitCombatCallback();
    const auto exit = [leave = exitCombatCallback] { FightManager::Instance().Loot.CollectAndLeave(leave); };
    if (task->IsBoss)
        Popups::Open<ConfirmationPopup>(
            Question{.name = "leave_fight", .confirmAction = exit, .dangerous = true});
    else
        exit();
}

void CombatActiveStaticPopup::OnReturnToCombatButtonPressed()
{
    SetActive(false);
    if (returnToPreviousViewCallback)
        returnToPreviousViewCallback();
    else
        NavigationManager::Instance().SelectTab(Content::Combat);
}
