#pragma once

#include "screens/exterminating/ExterminatingMonsterEntry.h"
#include "ui/Rows.h"

/// The tile of an expert: whom he sends out, what he pays, and the monsters among which he chooses.
class UITaskExterminating : public Screen
{
    SCREEN(UITaskExterminating)
    WIDGET(name)
    WIDGET(levelRequirement)
    WIDGET(points)
    WIDGET(difficulty)
    WIDGET(lock) ///< shown while the player's health is too low
    WIDGET(getAssignment)
    ROWS(ExterminatingMonsterEntry, monsters)

public:
    explicit UITaskExterminating(Screen *parent);

    void SetupExpert(const ExterminatingExpert &expertInfo);

private:
    void SetupText();
    void TrySetupLockedPanel();
    void OnGetAssignmentButtonPressed() const;

    const ExterminatingExpert *expert = nullptr;
};
