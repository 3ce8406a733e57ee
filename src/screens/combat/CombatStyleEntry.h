#pragma once

#include "data/Enums.h"
#include "ui/ViewModel.h"

/// A combat style, with the skills that it trains with the equipped weapon.
class CombatStyleEntry : public ViewModel
{
    VIEW_MODEL(CombatStyleEntry)
    WIDGET(button) ///< value 1 while this style is selected
    Q_PROPERTY(QStringList trainedSkills READ TrainedSkills NOTIFY trainedSkillsChanged)

public:
    const CombatStyle Style;

    CombatStyleEntry(ViewModel *parent, CombatStyle style);

    void Refresh(bool selected);
    /// Returns the skills that the style trains, in the order of their icons.
    std::vector<Skill> GetSkillsUsedForCombatStyle() const;

Q_SIGNALS:
    void trainedSkillsChanged();

private:
    QStringList TrainedSkills() const;
};
