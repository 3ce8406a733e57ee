#pragma once

#include "screens/inventory/InventoryPage.h"
#include "state/pets/PetManager.h"
#include "state/player/PlayerData.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"
#include "ui/popups/ConfirmationPopup.h"

/// Ann and her pets, on the tab beside her inventory.
class PetStory : public Story
{
protected:
    static PetManager &Pets() { return PetManager::Instance(); }
    static EquipmentPetsManager &Tab() { return ActivePage<InventoryPage>().pets; }
    /// Looked up anew, since the server may have been off.
    Player &Ann() { return *server->Players.Find("Ann"); }

    void OpenPets()
    {
        Open(Content::Inventory);
        Synchronize(); // she has asked for her pets
        ActivePage<InventoryPage>().equipmentTabs.OpenTabByType(EquipmentTab::Pets);
        AdvanceTime(0.2);
    }
    /// `give Ann gravel_mole`
    void Command(const std::string &line)
    {
        server->Console.Run(line);
        Synchronize();
        AdvanceTime(0.1);
    }
    void SelectPet(Skill petSkill)
    {
        for (EquipmentPetEntry &pet : Tab().pets)
            if (pet.PetSkill == petSkill)
                pet.entry.click();
        AdvanceTime(0.1);
    }
    /// Out of the list of the selected pet. Answers what he is asked.
    std::string Pick(std::string_view task)
    {
        auto &tasks = Tab().selectedSkillPet.taskDropdown.tasks;
        tasks.pressHeader();
        for (int i = 0; i < int(tasks.Size()); ++i)
            if (tasks[size_t(i)].Id == task)
                tasks.choose(i);
        auto &question = Popup<ConfirmationPopup>();
        return question.IsOpen() ? question.question.Text() : "";
    }
    void Confirm()
    {
        Popup<ConfirmationPopup>().accept.click();
        Synchronize();
        AdvanceTime(0.2);
    }
    /// Her pet has begun to dig when the last slot is taken.
    void WorkWithoutRoom();
    void WorkCycles(int count)
    {
        for (; count > 0; --count) {
            AdvanceTime(Pets().GetActiveTaskTimeMs() / 1000 - Pets().CurrentTaskTimer() + 0.001);
            Synchronize();
        }
    }

    void SetUp() override
    {
        Story::SetUp();
        AddPlayer("Ann");
    }
};
