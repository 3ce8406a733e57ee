#pragma once

#include "screens/inventory/InventoryPage.h"
#include "state/pets/PetManager.h"
#include "state/player/PlayerData.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"
#include "ui/popups/ConfirmationPopup.h"

/// The player Ann uses the pets tab beside her inventory.
class PetStory : public Story
{
protected:
    static PetManager &Pets() { return PetManager::Instance(); }
    static EquipmentPetsManager &Tab() { return ActivePage<InventoryPage>().pets; }
    /// Finds the player on each call, because a server restart creates a new object.
    Player &Ann() { return *server->Players.Find("Ann"); }

    void OpenPets()
    {
        Open(Content::Inventory);
        Synchronize(); // waits for the requested list of pets
        ActivePage<InventoryPage>().equipmentTabs.OpenTabByType(EquipmentTab::Pets);
        AdvanceTime(0.2);
    }
    /// Runs a command of the server's console, such as `give Ann gravel_mole`.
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
    /// Selects a task for the selected pet. Returns the text of the confirmation dialog, or an empty string.
    std::string SelectTask(std::string_view task)
    {
        auto &tasks = Tab().selectedSkillPet.taskDropdown.tasks;
        tasks.clickHeader();
        for (int i = 0; i < int(tasks.Size()); ++i)
            if (tasks[size_t(i)].Id == task)
                tasks.choose(i);
        auto &dialog = Popup<ConfirmationPopup>();
        return dialog.IsOpen() ? dialog.question.Text() : "";
    }
    void Confirm()
    {
        Popup<ConfirmationPopup>().accept.click();
        Synchronize();
        AdvanceTime(0.2);
    }
    /// Starts the pet's mining task, then fills the last free slot.
    void StartTaskWithoutFreeSlot();
    void CompleteCycles(int count)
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
