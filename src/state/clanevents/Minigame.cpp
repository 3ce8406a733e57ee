#include "state/clanevents/Minigame.h"

#include "data/skilling/SkillManager.h"

bool Minigame::IsCombatEvent() const
{
    return SkillManager::IsCombatSkill(Skill);
}
