#include "tests/stories/pets/PetStory.h"

#include <QQuickItem>

#include "data/inventory/InventoryLimits.h"
#include "data/pets/PetDatabase.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "screens/items/ItemActions.h"
#include "screens/pets/CombatPetUpgradeConfirmationPopup.h"
#include "screens/pets/CombatPetUpgradePopup.h"
#include "screens/skilling/LoginPopup.h"
#include "server/NetworkSimulation.h"
#include "state/skilling/TaskManager.h"
#include "tests/Texts.h"

using namespace SampleItems;
using namespace std::chrono_literals;

namespace
{
const SyncCheck pets("pets", [](const Player &serverPlayer, PracticeServer &) {
    const auto &pets = PetManager::Instance();
    for (const auto &[skill, itemId] : PetDatabase::PetItemIds)
        EXPECT_FLOAT_EQ(float(pets.GetPetExperience(skill)), float(serverPlayer.Pets.Of(skill)))
            << EnumName(skill);
    EXPECT_EQ(pets.ActiveTask != nullptr, serverPlayer.PetTask.has_value());
    if (pets.ActiveTask && serverPlayer.PetTask) {
        EXPECT_EQ(pets.ActiveTask->Skill, serverPlayer.PetTask->Skill);
        EXPECT_EQ(pets.ActiveTask->TaskId, serverPlayer.PetTask->TaskId);
    }
});

/// Fills all slots but one, with items other than `without`.
void FillAllSlotsButOne(Player &player, int without)
{
    const int unlocked = InventoryLimits::UnlockedSlots(player);
    for (const auto &[id, item] : ItemDatabase::ItemList)
        if (item->EquipmentSlot == EquipmentSlot::None && id != without && !player.Inventory.Contains(id) &&
            player.Inventory.OccupiedSlotCount() < unlocked - 1)
            player.AddItem(id, 1);
}
} // namespace

void PetStory::StartTaskWithoutFreeSlot()
{
    Ann().AddItem(749, 1);
    FillAllSlotsButOne(Ann(), Ore);
    Play(Ann());
    OpenPets();
    SelectTask("copper_ore");
    Confirm();
    EXPECT_EQ(Message(), Text("task_start_low_inventory_space"));
    CloseMessage();
    Command("give Ann 15 1"); // takes the last free slot
}

TEST_F(PetStory, APetsTaskRunsBesideThePlayers)
{
    Play(Ann());
    OpenPets();
    EXPECT_TRUE(Sees(QString::fromStdString(Text("no_pets_owned"))));
    TakeScreenshot("pets-none");

    Command("give Ann gravel_mole");
    ASSERT_EQ(Tab().pets.Size(), 1u);
    EXPECT_FALSE(Tab().noPetsOwned.IsVisible());
    SelectTask("copper_ore");
    Confirm();
    TaskManager::Instance().RequestTask(TaskType::Woodcutting, 0, false);
    Synchronize();

    AdvanceTime(11.5);
    EXPECT_EQ(Ann().GetItemAmount(Ore), 0);
    CompleteCycles(1);
    EXPECT_EQ(PlayerData::Instance().GetItemAmount(Ore), 1);
    EXPECT_EQ(Pets().GetPetExperience(Skill::Mining), 11);
    EXPECT_FLOAT_EQ(float(PlayerData::Instance().Skills.GetExperience(Skill::Mining)), 1.1f);
    EXPECT_GT(PlayerData::Instance().GetItemAmount(SpruceLog), 1);
    ExpectSynchronized();
    CompleteCycles(5);
    EXPECT_EQ(Pets().GetPetLevel(Skill::Mining), 1);
    CompleteCycles(1);
    EXPECT_EQ(Pets().GetPetLevel(Skill::Mining), 2);
    AdvanceTime(6.1);
    EXPECT_TRUE(Tab().selectedSkillPet.taskProgress.Text().ends_with("/12"));
    EXPECT_NEAR(Tab().selectedSkillPet.taskProgress.Value(), 0.5, 0.05);
    TakeScreenshot("pets-working");

    Click(Tab().selectedSkillPet.info);
    for (const char *figure : {"10%", "3,300", "300 "})
        EXPECT_NE(Message().find(figure), std::string::npos) << Message();
    CloseMessage();

    EXPECT_EQ(SelectTask("copper_ore"), Text("cancel_pet_task"));
    Confirm();
    EXPECT_FALSE(Pets().ActiveTask);
    EXPECT_EQ(Tab().pets[0].entry.Text().find("Copper ore"), std::string::npos);
    EXPECT_EQ(Tab().selectedSkillPet.taskProgress.Value(), 0);
}

TEST_F(PetStory, ATaskEndsWithoutAFreeSlot)
{
    StartTaskWithoutFreeSlot();
    EXPECT_EQ(SelectTask("copper_ore"), Text("cancel_pet_task"));
    Confirm();
    EXPECT_FALSE(Pets().ActiveTask);
}

TEST_F(PetStory, ShowsTheExperienceOfATaskThatEndedWithoutAFreeSlot)
{
    StartTaskWithoutFreeSlot();
    CompleteCycles(1);
    EXPECT_FALSE(Pets().ActiveTask);
    EXPECT_TRUE(Tab().selectedSkillPet.summary.progress.Text().starts_with("11/"));
}

/// The pet's task needs a free slot for its next item. On the client, the player frees one by eating the last
/// piece of food, but the server looks for a slot before it receives that action.
TEST_F(PetStory, ASlotFreedByEatingIsNotUsedTooEarly)
{
    Ann().Health = 1;
    StartTaskWithoutFreeSlot();
    const auto items = PlayerData::Instance().Inventory.GetInventoryItems();
    const auto food = std::ranges::find_if(items, [](const Item *item) { return item->GetHealing() > 0; });
    ASSERT_NE(food, items.end());
    NetworkSimulation::Delay = 2;
    NetworkClient::SendData(RequestPetsInfoMessage()); // lets the client measure the network delay
    AdvanceTime(Pets().GetActiveTaskTimeMs() / 1000 - Pets().CurrentTaskTimer() - 1);
    ItemActions::Eat({**food, 1, {}});
    EXPECT_TRUE(WaitUntil([] { return !Pets().ActiveTask; }));
    EXPECT_EQ(PlayerData::Instance().GetItemAmount(Ore), 0);
    ExpectSynchronized();
}

TEST_F(PetStory, ATaskEndsWithAnotherPetOrWithoutMaterials)
{
    for (const int item : {749, 752})
        Ann().AddItem(item, 1);
    Ann().AddItem(SpruceLog, 3);
    Ann().AddItem(Gold, 100);
    Ann().Pets.Add(Skill::Mining, 50);
    Play(Ann());
    OpenPets();
    EXPECT_EQ(Tab().pets[0].PetSkill, Skill::Mining) << "the pet with more experience is listed first";
    SelectTask("copper_ore");
    Confirm();
    SelectPet(Skill::Carpentry);
    SelectTask("spruce_plank");
    Confirm();
    EXPECT_EQ(Tab().pets[0].PetSkill, Skill::Carpentry);
    EXPECT_EQ(Tab().pets[1].entry.Text().find("Copper ore"), std::string::npos);

    AdvanceTime(8.5);
    EXPECT_EQ(Ann().GetItemAmount(Plank), 0);
    CompleteCycles(1);
    EXPECT_EQ(Ann().GetItemAmount(Plank), 1);
    EXPECT_EQ(Ann().GetItemAmount(Gold), 100);
    EXPECT_NE(Tab().pets[0].entry.Text().find("plank"), std::string::npos);
    SelectPet(Skill::Mining);
    CompleteCycles(2);
    EXPECT_EQ(PlayerData::Instance().GetItemAmount(SpruceLog), 0);
    EXPECT_FALSE(Pets().ActiveTask);
    EXPECT_EQ(Tab().pets[0].entry.Text().find("plank"), std::string::npos);
    ExpectSynchronized();

    SelectPet(Skill::Carpentry);
    auto &tasks = Tab().selectedSkillPet.taskDropdown.tasks;
    EXPECT_EQ(tasks[0].LockedText(), Text("missing_ingredients"));
    Command("give Ann spruce_log 5");
    EXPECT_TRUE(tasks[0].IsInteractable());
    EXPECT_TRUE(tasks[2].LockedText().ends_with(": 25"));

    // The task ends by itself while the confirmation dialog for cancelling it is open.
    SelectTask("spruce_plank");
    Confirm();
    EXPECT_EQ(SelectTask("spruce_plank"), Text("cancel_pet_task"));
    Command("take Ann spruce_log 5");
    CompleteCycles(1);
    ASSERT_FALSE(Pets().ActiveTask);
    Command("give Ann spruce_log 5");
    Confirm();
    EXPECT_FALSE(Pets().ActiveTask) << "accepting the dialog must not start the task again";

    UseLongTexts();
    TakeScreenshot("pets-long");
    UsePhone();
    TakeScreenshot("pets-phone-long");
    UseEnglish();
}

TEST_F(PetStory, PlunderingSometimesFails)
{
    for (const int item : {756, 757})
        Ann().AddItem(item, 1);
    Play(Ann());
    OpenPets();
    SelectPet(Skill::Plundering);
    Click(Tab().selectedSkillPet.info);
    EXPECT_NE(Message().find("10%"), std::string::npos) << Message();
    CloseMessage();
    SelectTask("toll_cart");
    Confirm();
    int failures = 0;
    const auto counting = NetworkClient::OnPetTaskCompleted.Subscribe(
        [&](const PetCompletedTaskMessage &message) { failures += message.TaskFailed; });
    CompleteCycles(20);
    EXPECT_GT(failures, 2);
    EXPECT_LT(failures, 18);
    EXPECT_EQ(Pets().GetPetExperience(Skill::Plundering), 26 * (20 - failures));
    EXPECT_NEAR(PlayerData::Instance().Skills.GetExperience(Skill::Plundering), 2.6 * (20 - failures), 0.1);
    EXPECT_GT(PlayerData::Instance().Inventory.Gold(), 0);
    ExpectSynchronized();

    SelectPet(Skill::Enchanting);
    SelectTask("common_enchantment");
    Confirm();
    const auto before = PlayerData::Instance().Inventory.Slots();
    CompleteCycles(2);
    EXPECT_EQ(Pets().GetPetExperience(Skill::Enchanting), 40);
    EXPECT_EQ(PlayerData::Instance().Inventory.Slots(), before);
}

TEST_F(PetStory, ATaskContinuesOffline)
{
    Ann().AddItem(749, 1);
    Ann().Pets.Add(Skill::Mining, 30);
    Play(Ann());
    OpenPets();
    SelectTask("copper_ore");
    Confirm();
    StayOffline("Ann", 1h);
    auto &report = Popup<LoginPopup>().pet;
    ASSERT_TRUE(report.IsActive());
    EXPECT_EQ(report.received[0].ItemAmount(), 300);
    EXPECT_EQ(report.experience.Text(), "3,300 xp (1 - 19)");
    EXPECT_TRUE(Pets().ActiveTask);
    ExpectSynchronized();
    TakeScreenshot("pets-welcome");
    Popup<LoginPopup>().Close();
    CompleteCycles(1);
    EXPECT_EQ(PlayerData::Instance().GetItemAmount(Ore), 301);

    // The player and the pet use the same logs. One slot is free, for the planks of both.
    auto &ann = Ann();
    for (const auto &[itemId, amount] : {ItemStack{752, 1}, {SpruceLog, 1500}, {Gold, 100'000}})
        ann.AddItem(itemId, amount);
    FillAllSlotsButOne(ann, Plank);
    ann.Task = PlayerTask{TaskType::Carpentry, 0};
    ann.PetTask = PlayerPetTask{Skill::Carpentry, 0};
    StayOffline("Ann", 1h);
    EXPECT_EQ(PlayerData::Instance().GetItemAmount(Plank), 1500);
    EXPECT_EQ(PlayerData::Instance().GetItemAmount(SpruceLog), 0);
    EXPECT_FALSE(TaskManager::Instance().ActiveTask);
    EXPECT_FALSE(Pets().ActiveTask);
    ExpectSynchronized();
}

TEST_F(PetStory, ACombatPetIsUpgraded)
{
    constexpr int hound = 768, secondHound = 769, gemstone = 225;
    Ann().AddItem(hound, 1);
    Play(Ann());
    OpenPets();
    Tab().selectedCombatPet.upgrade.click();
    EXPECT_EQ(Message(), Text("pet_needs_to_be_equipped_to_upgrade"));
    EXPECT_FALSE(Popup<CombatPetUpgradeConfirmationPopup>().IsOpen());
    CloseMessage();
    NetworkClient::SendData(EquipItemMessage{.ItemId = hound, .Amount = 1});
    Synchronize();
    AdvanceTime(0.2);
    ASSERT_EQ(Tab().pets.Size(), 1u) << "the pet is equipped now";

    // A fight gives the pet experience as well. The client must not calculate it, but wait for the server's
    // message.
    for (const auto &[skill, expectedExperience] :
         {std::pair{Skill::Strength, 5}, {Skill::Archery, 5}, {Skill::Health, 5}}) {
        Ann().AddExperience(skill, 100);
        PlayerData::Instance().Skills.AddExperience(skill, 100, false);
        EXPECT_EQ(Pets().GetPetExperience(Skill::Health), expectedExperience) << EnumName(skill);
    }
    ExpectSynchronized();
    Tab().selectedCombatPet.viewTiers.click();
    EXPECT_EQ(Popup<CombatPetUpgradePopup>().tiers.Size(), 8u);
    Popup<CombatPetUpgradePopup>().Close();

    auto &dialog = Popup<CombatPetUpgradeConfirmationPopup>();
    const auto refusal = [&] {
        Tab().selectedCombatPet.upgrade.click();
        dialog.confirm.click();
        const auto message = Message();
        game->popups.CloseAllActivePopups();
        return message;
    };
    EXPECT_EQ(refusal(), Text("combat_pet_not_high_enough_level_to_upgrade"));
    Command("pet Ann health 10");
    EXPECT_EQ(refusal(), Text("missing_items_to_do_thing"));
    Command("give Ann 225 4");
    Tab().selectedCombatPet.upgrade.click();
    AdvanceTime(0.3);
    dialog.confirm.click();
    Synchronize();
    AdvanceTime(0.3);
    EXPECT_FALSE(dialog.IsOpen()) << "the dialog must not buy a tier that it does not show";
    EXPECT_TRUE(PlayerData::Instance().Equipment.ItemIsEquipped(secondHound, false));
    EXPECT_EQ(PlayerData::Instance().GetItemAmount(gemstone), 1);
    EXPECT_EQ(Pets().GetPetLevel(Skill::Health), 10);
    EXPECT_NE(Message().find(ItemDatabase::GetItem(secondHound).GetLocalizedName(true)), std::string::npos);
}

TEST_F(PetStory, SelectingAPetDoesNotScrollTheList)
{
    for (const auto &[skill, pet] : PetDatabase::PetItemIds)
        Ann().AddItem(pet, 1);
    Play(Ann());
    OpenPets();
    Window().grabWindow(); // creates the rows of the list
    auto *list = Tab().pets[0].entry.View();
    while (list && !list->inherits("QQuickFlickable"))
        list = list->parentItem();
    ASSERT_TRUE(list);
    list->setProperty("contentY", list->property("contentHeight").toDouble() - list->height());
    Window().grabWindow();
    auto &hound = Tab().pets[Tab().pets.Size() - 1].entry;
    ASSERT_TRUE(hound.View());
    const auto position = hound.View()->mapToScene({});
    hound.click();
    AdvanceTime(0.2);
    Window().grabWindow();
    ASSERT_TRUE(hound.View());
    EXPECT_EQ(hound.View()->mapToScene({}), position)
        << "selecting another type of pet must not move the list";
}

TEST_F(PetStory, ARemovedPetIsNoLongerListed)
{
    for (const int item : {749, 752})
        Ann().AddItem(item, 1);
    Play(Ann());
    OpenPets();
    SelectPet(Skill::Mining);
    SelectTask("tin_ore");
    Confirm();
    Command("take Ann gravel_mole");
    ASSERT_EQ(Tab().pets.Size(), 1u);
    EXPECT_TRUE(Tab().pets[0].entry.IsSelected());
    CompleteCycles(1);
    EXPECT_FALSE(Pets().ActiveTask);
    EXPECT_EQ(PlayerData::Instance().GetItemAmount(Tin), 0);
    Command("take Ann peg_beaver");
    EXPECT_TRUE(Tab().noPetsOwned.IsVisible());
    EXPECT_FALSE(Tab().selectedSkillPet.IsActive());
}
