#include "screens/combat/CombatActiveStaticPopup.h"

#include "engine/LocalizationManager.h"
#include "session/NetworkEvents.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/FightManager.h"
#include "state/skilling/TaskManager.h"
#include "ui/navigation/NavigationManager.h"

CombatActiveStaticPopup::CombatActiveStaticPopup(ViewModel *parent) : ViewModel(parent)
{
    stateSubscription = CombatStateManager::OnStateChanged.Subscribe([this] { UpdateForOwnFight(); });
    WhileActive(exitCombat.OnClick, [this] { OnExitCombatButtonPressed(); });
    WhileActive(returnToCombat.OnClick, [this] { OnReturnToCombatButtonPressed(); });
    WhileActive(TaskManager::OnStartTask, [this] { SetActive(false); });
    // Leaves the fight against a clan boss when a raid begins. `FightManager` does this for other fights.
    const auto leaveClanBoss = [this] {
        if (task->IsClanBoss)
            OnExitCombatButtonPressed();
    };
    WhileActive(NetworkEvents::OnRaidStarted, leaveClanBoss);
    WhileActive(NetworkEvents::OnRaidLobbyCreated, leaveClanBoss);
    WhileActive(NetworkEvents::OnLocalPlayerJoinedRaid, leaveClanBoss);
    KeepFresh([this] {
        if (task) // not set before the first fight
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

/// Shows the banner while a fight against a monster continues in the background. For fights against a clan
/// boss, `Setup` and `Hide` are called instead.
void CombatActiveStaticPopup::UpdateForOwnFight()
{
    const auto &combat = CombatStateManager::Instance();
    if (combat.IsInCombat() && !combat.IsPageVisible())
        Setup(*combat.Monster(), [] { FightManager::Instance().LeaveWithLoot(); });
    else if (!task || !task->IsClanBoss)
        SetActive(false);
}

void CombatActiveStaticPopup::OnExitCombatButtonPressed()
{
    exitCombatCallback();
}

void CombatActiveStaticPopup::OnReturnToCombatButtonPressed()
{
    SetActive(false);
    if (returnToPreviousViewCallback)
        returnToPreviousViewCallback();
    else
        NavigationManager::Instance().SelectTab(Content::Combat);
}
