#include "state/pets/PetManager.h"

#include "engine/Clock.h"
#include "tests/state/PlayerTest.h"
#include "ui/popups/HardPopup.h"

namespace
{
enum : int { Mole = 749, Beaver = 752, Hound = 768, SecondHound = 769, PaleGemstone = 225 };

class PetManagerTest : public PlayerTest
{
protected:
    PetManagerTest()
    {
        RecordEvents("start", PetManager::OnStartTask);
        RecordEvents("cancel", PetManager::OnCancelTask);
        RecordEvents("done", PetManager::OnTaskCompletedAndPacketProcessed);
        RecordEvents("shared", PetManager::OnPlayerGainedExperienceProcessed);
        RecordEvents("upgraded", PetManager::OnPetUpgraded);
    }

    static PetManager &Pets() { return PetManager::Instance(); }
    void AddItems(const std::vector<ItemStack> &stacks)
    {
        for (const auto &[itemId, amount] : stacks)
            sample.AddItem(itemId, amount);
    }
    /// Signs in with a working pet for this skill.
    PlayerData &SignInWith(Skill petSkill)
    {
        auto snapshot = Snapshot(sample);
        snapshot.ActivePetSkill = petSkill;
        return SignIn(snapshot);
    }
    static bool IsLoading() { return PopupManager::Instance().GetPopup(HardPopup::LoadingPopup)->IsOpen(); }

    std::int64_t AmountOf(int itemId) const { return game->player.GetItemAmount(itemId); }
};
} // namespace

TEST_F(PetManagerTest, AppliesACompletedCycle)
{
    AddItems({{SpruceLog, 2}, {Gold, 100}});
    auto &player = SignInWith(Skill::Carpentry);
    const PetCompletedTaskMessage done{
        .Skill = Skill::Carpentry, .RewardItemId = Plank, .RewardItemAmount = 1};
    game->Receive(done);
    EXPECT_EQ(TakeEvents(), "done Carpentry");
    EXPECT_EQ(Pets().GetPetExperience(Skill::Carpentry), 15);
    EXPECT_EQ(player.Skills.GetExperience(Skill::Carpentry), 3);
    EXPECT_EQ(AmountOf(Plank), 1);
    EXPECT_EQ(AmountOf(SpruceLog), 1);
    EXPECT_EQ(AmountOf(Gold), 100);

    auto caught = done;
    caught.TaskFailed = caught.StopTask = true;
    game->Receive(caught);
    EXPECT_EQ(TakeEvents(), "done Carpentry");
    EXPECT_EQ(AmountOf(SpruceLog), 1);
    EXPECT_EQ(Pets().GetPetExperience(Skill::Carpentry), 15);

    auto strange = done;
    strange.RewardItemId = 99'999;
    strange.StopTask = true;
    game->Receive(strange);
    EXPECT_EQ(TakeEvents(), "done Carpentry, cancel");
    EXPECT_EQ(AmountOf(SpruceLog), 0) << "the server has removed it too";
    EXPECT_EQ(AmountOf(Plank), 1);

    game->Receive(done);
    EXPECT_EQ(TakeEvents(), "");
    EXPECT_EQ(AmountOf(Plank), 1);
    EXPECT_EQ(Pets().GetPetExperience(Skill::Carpentry), 30);
}

TEST_F(PetManagerTest, GainsExperienceButKeepsMaterialsIfTheRewardDoesNotFit)
{
    AddItems({{SpruceLog, 2}});
    FillSample();
    SignInWith(Skill::Carpentry);
    game->player.Inventory.RemoveItem(GetItem(Plank), 1);
    game->player.Inventory.AddItem(GetItem(Helm), 1, false);
    TakeEvents();
    game->Receive(PetCompletedTaskMessage{
        .Skill = Skill::Carpentry, .RewardItemId = Plank, .RewardItemAmount = 1, .StopTask = true});
    EXPECT_EQ(TakeEvents(), "");
    EXPECT_EQ(game->Message(), GetLocalizedValue("inventory_too_full_to_hold_items_from_pet"));
    EXPECT_EQ(AmountOf(SpruceLog), 2);
    EXPECT_EQ(Pets().GetPetExperience(Skill::Carpentry), 15);
    EXPECT_TRUE(Pets().ActiveTask) << "only the server ends the task";
}

TEST_F(PetManagerTest, CalculatesTheProgressOfTheCycle)
{
    SignIn();
    EXPECT_EQ(Pets().GetCycleProgress(), 0);
    game->Receive(StartPetTaskMessage{.Skill = Skill::Mining});
    EXPECT_EQ(Pets().GetActiveTaskTimeMs(), 12'000);
    Clock::Step(15);
    EXPECT_NEAR(Pets().CurrentTaskTimer(), 3, 0.001);
    EXPECT_NEAR(Pets().GetCycleProgress(), 0.25, 0.001);
    EXPECT_EQ(Pets().GetActiveTask(Skill::Fishing), nullptr);
    game->Receive(StartPetTaskMessage{.Skill = Skill::Fishing});
    EXPECT_EQ(Pets().CurrentTaskTimer(), 0);
    EXPECT_EQ(TakeEvents(), "start copper_ore, start brookfin");
    game->Receive(CancelPetTaskMessage());
    EXPECT_EQ(TakeEvents(), "cancel");
}

TEST_F(PetManagerTest, IgnoresInvalidMessages)
{
    SignIn();
    for (const StartPetTaskMessage &message : {StartPetTaskMessage{.Skill = Skill::Mining, .TaskId = 99},
                                               {.Skill = Skill::Magic},
                                               {.Skill = Skill::None}}) {
        NetworkClient::SendAndWait(message);
        game->Receive(message);
        EXPECT_FALSE(Pets().ActiveTask);
        EXPECT_FALSE(IsLoading());
    }
    game->Receive(ReceivePetsInfoMessage{.PetInfos = {{Skill::Mining, 5}, {}, {Skill::Mining, 80}}});
    EXPECT_EQ(Pets().GetPetLevel(Skill::Mining), 2);
    game->Receive(ReceivePetsInfoMessage());
    EXPECT_EQ(Pets().GetPetLevel(Skill::Mining), 1);

    NetworkClient::SendAndWait(UpgradeEquippedPetMessage());
    game->Receive(UpgradeEquippedPetMessage());
    EXPECT_FALSE(IsLoading());
    EXPECT_EQ(TakeEvents(), "");

    auto snapshot = Snapshot(sample);
    snapshot.ActivePetSkill = Skill::Brewing;
    snapshot.PetTaskId = 99;
    SignIn(snapshot);
    EXPECT_FALSE(Pets().ActiveTask);
}

TEST_F(PetManagerTest, AppliesOfflineProgressInTheServersOrder)
{
    AddItems({{SpruceLog, 4}, {Mole, 1}});
    auto snapshot = Snapshot(sample);
    snapshot.PetOfflineProgress = PetOfflineProgression{
        .Skill = Skill::Carpentry, .ItemsReceived = {{99'999, 2}, {Plank, 4}}, .ItemsLost = {{SpruceLog, 4}}};
    auto &player = SignIn(snapshot);
    EXPECT_EQ(player.Inventory.GetItemSlot(GetItem(Plank)), 2) << "the logs were still in the inventory";
    EXPECT_EQ(AmountOf(SpruceLog), 0);

    // The server can send new login data during play. The data contains the pet's offline progress again, but
    // no task for the pet, so the pet's current task ends.
    game->Receive(StartPetTaskMessage{.Skill = Skill::Carpentry});
    game->sent.Clear();
    TakeEvents();
    const int requests = Requests::CountUnanswered<RequestPetsInfoMessage>();
    NetworkClient::OnLoginDataReceived(snapshot);
    EXPECT_EQ(AmountOf(Plank), 4);
    EXPECT_EQ(TakeEvents(), "cancel");
    EXPECT_EQ(Requests::CountUnanswered<RequestPetsInfoMessage>(), requests + 1);
}

TEST_F(PetManagerTest, UpgradesTheEquippedPetOnlyAtTheRequiredLevel)
{
    AddItems({{PaleGemstone, 4}});
    sample.Equipment.ItemIds = {Hound};
    auto &player = SignIn();
    game->Receive(ReceivePetsInfoMessage{.PetInfos = {{Skill::Health, 984}}});
    game->Receive(UpgradeEquippedPetMessage());
    EXPECT_TRUE(player.Equipment.ItemIsEquipped(Hound, false)) << "the pet's level is too low";

    player.Skills.AddExperience(Skill::Strength, 100, false);
    EXPECT_EQ(TakeEvents(), "shared Health 100");
    EXPECT_EQ(player.GetLevelOfEquippedPet(), 10);
    game->Receive(UpgradeEquippedPetMessage());
    EXPECT_EQ(TakeEvents(), "upgraded");
    EXPECT_TRUE(player.Equipment.ItemIsEquipped(SecondHound, false));
    EXPECT_EQ(AmountOf(PaleGemstone), 1);
    EXPECT_EQ(Pets().GetPetExperience(Skill::Health), 989);
}
