#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"
#include "ui/widgets/HoverableInformationText.h"

/// How much the equipment boosts one skill. A press says what the boost does.
class EquipmentSkillBoostEntry : public Screen
{
    SCREEN(EquipmentSkillBoostEntry)
    CONTROL(HoverableInformationText, boost) ///< the skill's icon and the percentage
    WIDGET(skillName)

public:
    explicit EquipmentSkillBoostEntry(Screen *parent) : Screen(parent) {}

    /// It is shown only for a boost above 0.
    void Setup(::Skill skill, float percentage);
    ::Skill Skill() const { return skill; }

private:
    ::Skill skill = {};
};
