/*
 * Connects the buttons of the combat pet panel to an explanation, the table of tiers and the
 * upgrade offer. The table belongs to the selected pet, while the upgrade concerns the equipped
 * one, which may be different.
 */
#include "screens/pets/EquipmentSelectedCombatPetInfo.h"

#include "data/settings/SettingsDatabase.h"
#include "screens/pets/CombatPetUpgradeConfirmationPopup.h"
#include "screens/pets/CombatPetUpgradePopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

EquipmentSelectedCombatPetInfo::EquipmentSelectedCombatPetInfo(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(info.OnClick, [] {
        Popups::ShowLocalized("combat_pet_info",
                              {SettingsDatabase::SharedSettings().CombatPetExperienceSharePercentage});
    });
    // Reads `petSkill` at the time of the click, so the table matches the latest `Setup`.
    WhileActive(viewTiers.OnClick, [this] { Popups::Open<CombatPetUpgradePopup>(petSkill); });
    WhileActive(upgrade.OnClick, [] { CombatPetUpgradeConfirmationPopup::Offer(); });
}

void EquipmentSelectedCombatPetInfo::Setup(Skill petSkill)
{
    this->petSkill = petSkill;
    summary.Setup(petSkill);
}
