#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"

/// One way to fight, and the skills that learn from it with the weapon in the player's hand.
class CombatStyleEntry : public Screen
{
    SCREEN(CombatStyleEntry)
    WIDGET(button) ///< its value is 1 while it is chosen
    Q_PROPERTY(QStringList trainedSkills READ TrainedSkills NOTIFY trainedSkillsChanged)

public:
    const CombatStyle Style;

    CombatStyleEntry(Screen *parent, CombatStyle style);

    void Refresh(bool selected);
    /// In the order of their icons.
    std::vector<Skill> GetSkillsUsedForCombatStyle() const;

Q_SIGNALS:
    void trainedSkillsChanged();

private:
    QStringList TrainedSkills() const;
};
