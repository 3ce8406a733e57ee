#pragma once

#include "screens/exterminating/ExterminatingMonsterEntry.h"
#include "ui/Rows.h"

/// The tile of an expert, with the required level, the reward, and the monsters that the expert can assign.
class UITaskExterminating : public ViewModel
{
    VIEW_MODEL(UITaskExterminating)
    WIDGET(name)
    WIDGET(levelRequirement)
    WIDGET(points)
    WIDGET(difficulty)
    WIDGET(lock) ///< Visible if the player's Health level is too low.
    WIDGET(getAssignment)
    ROWS(ExterminatingMonsterEntry, monsters)

public:
    explicit UITaskExterminating(ViewModel *parent);

    void SetupExpert(const ExterminatingExpert &expertInfo);

private:
    void SetupText();
    void TrySetupLockedPanel();
    void OnGetAssignmentButtonPressed() const;

    const ExterminatingExpert *expert = nullptr;
};
