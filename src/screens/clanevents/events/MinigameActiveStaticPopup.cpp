#include "screens/clanevents/events/MinigameActiveStaticPopup.h"

#include "data/clan/ClanEventRules.h"
#include "data/skilling/JobTask.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "state/clanevents/MinigameManager.h"
#include "ui/popups/Popups.h"

MinigameActiveStaticPopup::MinigameActiveStaticPopup(Screen *above) : Screen(above)
{
    WhileActive(exitEvent.OnClick, [this] { OnExitButtonPressed(); });
}

void MinigameActiveStaticPopup::Setup(const Minigame &minigame)
{
    eventType = minigame.EventType;
    const auto *enemy = ClanEventRules::FindEnemy();
    const bool isFight = minigame.IsCombatEvent();
    eventImage.SetIcon(!isFight ? "genie" : enemy ? "Combat/" + enemy->Name : "");
    skill.SetVisible(!isFight);
    skill.SetIcon(SkillManager::GetIconName(minigame.Skill));
    skill.SetText(isFight ? LocalizationManager::GetLocalizedValue(enemy ? enemy->Name : "")
                          : SkillManager::GetLocalizedName(minigame.Skill));
    SetActive(true);
    banner.SetScale(0);
    banner.SetScale(1, 0.25);
}

/// Nothing is lost with the experience that he has already.
void MinigameActiveStaticPopup::OnExitButtonPressed() const
{
    Popups::Ask(eventType == ClanEventType::CombatBigExpDaily ? "are_you_sure" : "minigame_leave_warning",
                [] { MinigameManager::Instance().Leave(); });
}
