#pragma once

#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/CostRow.h"

/// Asks for confirmation before the equipped combat pet is upgraded to its next tier. Shows the costs and the
/// new bonuses.
class CombatPetUpgradeConfirmationPopup : public BaseHardPopup
{
    VIEW_MODEL(CombatPetUpgradeConfirmationPopup)
    WIDGET(title)
    WIDGET(pet) ///< Picture of the next tier.
    WIDGET(levelRequirement)
    WIDGET(tier)
    WIDGET(strengthBonus)
    WIDGET(accuracyBonus)
    ROWS(CostRow, costs)
    WIDGET(confirm)

public:
    CombatPetUpgradeConfirmationPopup();

    /// Opens the popup, or shows why the equipped pet cannot be upgraded.
    static void Offer();

    void Setup();

private:
    void Refresh();
    void OnUpgradeConfirmButtonPressed() const;
};
