/*
 * Checks, displays and requests the upgrade of the equipped pet. `Offer` either shows an error or
 * opens the popup, and `Setup` then fills it through `Refresh`, which inventory, equipment and pet
 * events repeat. The next tier is looked up anew each time instead of being stored, so a change of
 * equipment cannot leave an outdated tier behind. A click on the button checks level and costs
 * before the request is sent.
 */
#include "screens/pets/CombatPetUpgradeConfirmationPopup.h"

#include "data/items/ItemDatabase.h"
#include "data/pets/PetDatabase.h"
#include "data/skilling/SkillManager.h"
#include "messages/TaskMessages.h"
#include "screens/pets/PetBonuses.h"
#include "session/NetworkClient.h"
#include "state/pets/PetManager.h"
#include "state/player/PlayerData.h"
#include "ui/look/ItemAppearance.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

CombatPetUpgradeConfirmationPopup::CombatPetUpgradeConfirmationPopup()
{
    WhileActive(confirm.OnClick, [this] { OnUpgradeConfirmButtonPressed(); });
    // Closes the popup, so that a second click does not buy another tier.
    WhileActive(PetManager::OnPetUpgraded, [this] { Hide(); });
    // `OnPlayerGainedExperienceProcessed` is raised when the pet has received its share of the experience.
    KeepFresh([this] { Refresh(); }, PlayerInventory::OnInventoryUpdated, PlayerEquipment::OnEquipItem,
              PlayerEquipment::OnUnequipItem, PetManager::OnPlayerGainedExperienceProcessed,
              PetManager::OnPetInfosInitialized);
}

/// Opens the popup, or shows an error if the equipped pet cannot be upgraded. `Setup` cannot check this,
/// because the popup already counts as open when `Setup` is called.
void CombatPetUpgradeConfirmationPopup::Offer()
{
    // The order matters: the pointer must be checked before the skill is read, and a pet without a
    // combat skill gets its own message before its tiers are looked up.
    const auto *equipped = PetDatabase::GetEquippedPet();
    if (!equipped)
        Popups::ShowError("pet_needs_to_be_equipped_to_upgrade");
    else if (!SkillManager::IsCombatSkill(equipped->AssociatedSkill))
        Popups::ShowError("only_combat_pets_can_be_upgraded");
    else if (!PetDatabase::GetNextTierOfEquippedPet())
        Popups::ShowError("pet_cant_be_upgraded_anymore");
    else
        Popups::Open<CombatPetUpgradeConfirmationPopup>();
}

void CombatPetUpgradeConfirmationPopup::Setup()
{
    Refresh();
    Show();
}

void CombatPetUpgradeConfirmationPopup::Refresh()
{
    const auto *next = PetDatabase::GetNextTierOfEquippedPet();
    if (!next) // The pet has been unequipped.
        return Hide();
    // Relies on a next tier being found only while a pet is equipped.
    const auto &equipped = *PetDatabase::GetEquippedPet();
    const auto &nextPet = ItemDatabase::GetItem(next->PetItemId);
    // `PetBonuses::Of` chooses the bonuses by the skill of each pet, so both tiers are compared in
    // the same combat style as long as they share a skill.
    const auto now = PetBonuses::Of(equipped), then = PetBonuses::Of(nextPet);
    using Markup::Localized;
    ItemAppearance::ShowIcon(pet, nextPet);
    title.SetMarkup(Localized("upgrading_pet", {equipped}));
    levelRequirement.SetMarkup(
        Localized("pet_upgrade_confirmation_level_requirement",
                  {next->LevelRequirement, PetManager::Instance().GetPetLevel(equipped.AssociatedSkill)}));
    // Takes the current tier to be one below the next: if the next tier is 3, the text receives 2
    // and 3.
    tier.SetMarkup(Localized("pet_upgrade_confirmation_tier", {next->Tier - 1, next->Tier}));
    strengthBonus.SetMarkup(Localized("pet_upgrade_confirmation_strength", {now.Strength, then.Strength}));
    accuracyBonus.SetMarkup(Localized("pet_upgrade_confirmation_accuracy", {now.Accuracy, then.Accuracy}));
    costs.Fill(next->Costs, [](CostRow &row, const auto &cost) {
        const auto &[itemId, amount] = cost;
        row.ShowWithOwned(ItemDatabase::GetItem(itemId), amount, PlayerFacts::Local().GetItemAmount(itemId));
    });
}

void CombatPetUpgradeConfirmationPopup::OnUpgradeConfirmButtonPressed() const
{
    // Looks up the tier again, because it may be gone by the time of the click. The level is
    // checked first, so a player who lacks both level and items sees only the error about the
    // level.
    const auto *next = PetDatabase::GetNextTierOfEquippedPet();
    if (!next)
        return;
    if (!next->LevelRequirementMet())
        Popups::ShowError("combat_pet_not_high_enough_level_to_upgrade");
    else if (!next->CanAfford())
        Popups::ShowError("missing_items_to_do_thing");
    else
        NetworkClient::SendAndWait(UpgradeEquippedPetMessage());
}
