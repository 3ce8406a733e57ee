#pragma once

#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/CostRow.h"

/// Asks whether the worn combat pet shall become its next tier, and says what that takes and gives.
class CombatPetUpgradeConfirmationPopup : public BaseHardPopup
{
    SCREEN(CombatPetUpgradeConfirmationPopup)
    WIDGET(title)
    WIDGET(pet) ///< the next tier
    WIDGET(levelRequirement)
    WIDGET(tier)
    WIDGET(strengthBonus)
    WIDGET(accuracyBonus)
    ROWS(CostRow, costs)
    WIDGET(confirm)

public:
    CombatPetUpgradeConfirmationPopup();

    /// Opens it, or tells the player why no pet of his can be upgraded now.
    static void Offer();

    void Setup();

private:
    void Refresh();
    void OnUpgradeConfirmButtonPressed() const;
};
