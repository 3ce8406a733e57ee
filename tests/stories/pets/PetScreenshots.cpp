#include "data/pets/PetDatabase.h"
#include "engine/GameTime.h"
#include "screens/pets/CombatPetUpgradeConfirmationPopup.h"
#include "screens/pets/CombatPetUpgradePopup.h"
#include "tests/stories/Screenshot.h"
#include "tests/stories/pets/PetStory.h"

SCREENSHOT(PetStory, EquipmentPetsManager, EquipmentPetEntry, EquipmentSelectedSkillPetInfo, PetSummary,
           PetTaskDropdown)
{
    for (const auto &[skill, itemId] : PetDatabase::PetItemIds) {
        Ann().AddItem(itemId, 1);
        Ann().Pets.Add(skill, itemId);
    }
    Ann().AddItem(SampleItems::SpruceLog, 10);
    Ann().PetTask = PlayerPetTask{Skill::Carpentry, 0};
    Play(Ann());
    OpenPets();
    AdvanceTime(4);
    Tab().selectedSkillPet.taskDropdown.tasks.clickHeader();
}

SCREENSHOT(PetStory, EquipmentSelectedCombatPetInfo)
{
    Ann().AddItem(749, 1);
    Ann().Equipment.PutOn(ItemDatabase::GetItem(777));
    Ann().Pets.Add(Skill::Archery, 30'000);
    Play(Ann());
    OpenPets();
}

SCREENSHOT(PetStory, CombatPetUpgradePopup, PetUpgradeEntry)
{
    Play(Ann());
    Popups::Open<CombatPetUpgradePopup>(Skill::Health);
}

SCREENSHOT(PetStory, CombatPetUpgradeConfirmationPopup)
{
    Ann().Equipment.PutOn(ItemDatabase::GetItem(771));
    Ann().Pets.Add(Skill::Health, 30'000);
    Ann().AddItem(225, 5);
    Play(Ann());
    CombatPetUpgradeConfirmationPopup::Offer();
}

SCREENSHOT(PetStory, PetOfflineProgressPanel)
{
    for (const auto &[itemId, amount] : {ItemStack{752, 1}, {SampleItems::SpruceLog, 300}})
        Ann().AddItem(itemId, amount);
    Ann().PetTask = PlayerPetTask{Skill::Carpentry, 0};
    Ann().LastSeen = GameTime::Now() - std::chrono::hours(1);
    EnterGame(Ann());
}
