#include "screens/pets/PetPopups.h"

#include "screens/pets/CombatPetUpgradeConfirmationPopup.h"
#include "screens/pets/CombatPetUpgradePopup.h"
#include "ui/popups/PopupManager.h"

void RegisterPetPopups(PopupManager &popups)
{
    popups.Register<CombatPetUpgradePopup>();
    popups.Register<CombatPetUpgradeConfirmationPopup>();
}
