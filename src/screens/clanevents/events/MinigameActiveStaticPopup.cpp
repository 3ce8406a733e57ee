#include "screens/clanevents/events/MinigameActiveStaticPopup.h"

#include "data/clanevents/ClanEventRules.h"
#include "data/skilling/JobTask.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "state/clanevents/MinigameManager.h"
#include "ui/popups/Popups.h"

MinigameActiveStaticPopup::MinigameActiveStaticPopup(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(exitEvent.OnClick, [this] { OnExitButtonPressed(); });
    KeepFresh([this] {
        if (shownEvent) // not set before the first event
            ShowName();
    });
}

void MinigameActiveStaticPopup::Setup(const Minigame &minigame)
{
    shownEvent = minigame;
    const auto *enemy = ClanEventRules::FindEnemy();
    const bool isFight = minigame.IsCombatEvent();
    eventImage.SetIcon(!isFight ? "genie" : enemy ? "Combat/" + enemy->Name : "");
    skillOrEnemy.SetVisible(!isFight);
    skillOrEnemy.SetIcon(SkillManager::GetIconName(minigame.Skill));
    ShowName();
    SetActive(true);
    banner.SetScale(0);
    banner.SetScale(1, 0.25);
}

void MinigameActiveStaticPopup::ShowName()
{
    const auto *enemy = ClanEventRules::FindEnemy();
    skillOrEnemy.SetText(shownEvent->IsCombatEvent()
                             ? LocalizationManager::GetLocalizedValue(enemy ? enemy->Name : "")
                             : SkillManager::GetLocalizedName(shownEvent->Skill));
}

void MinigameActiveStaticPopup::OnExitButtonPressed() const
{
    const bool keepsRewards = shownEvent->EventType == ClanEventType::CombatBigExpDaily;
    Popups::Ask(keepsRewards ? "are_you_sure" : "minigame_leave_warning",
                [] { MinigameManager::Instance().Leave(); }, {.actionKey = "leave_event"});
}
