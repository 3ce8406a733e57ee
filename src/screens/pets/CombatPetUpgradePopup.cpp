/*
 * Shows the upgrade requirements of one combat skill as a table. Its button offers an upgrade of
 * the equipped pet, whichever skill the table shows.
 */
#include "screens/pets/CombatPetUpgradePopup.h"

#include "data/items/ItemDatabase.h"
#include "data/pets/PetDatabase.h"
#include "screens/pets/CombatPetUpgradeConfirmationPopup.h"
#include "ui/text/Markup.h"

CombatPetUpgradePopup::CombatPetUpgradePopup()
{
    WhileActive(upgrade.OnClick, [] { CombatPetUpgradeConfirmationPopup::Offer(); });
}

void CombatPetUpgradePopup::Setup(Skill combatSkill)
{
    const auto &requirements = PetDatabase::PetUpgradeRequirements.At(combatSkill);
    // Names the table after the pet of the first requirement, so the skill needs at least one.
    title.SetMarkup(
        Markup::Localized("x_upgrade_table", {ItemDatabase::GetItem(requirements.front().PetItemId)}));
    tiers.Fill(requirements);
    Show();
}
