#include "data/skilling/SkillManager.h"
#include "engine/Clock.h"
#include "engine/GameTime.h"
#include "messages/TaskMessages.h"
#include "server/skilling/Tasks.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;

namespace
{
enum : int { Mole = 749, Beaver = 752, Hound = 768, SecondHound = 769, PaleGemstone = 225 };

class PetsTest : public ServerTest
{
protected:
    /// Sends a request. Returns the error, or `std::nullopt` if the request was accepted.
    template<class Message>
    std::optional<ErrorType> SendRequest(const Message &request)
    {
        client->Send(request);
        EXPECT_TRUE(StepUntil(
            [&] {
                error = client->Take<ErrorMessage>();
                return error || client->Take<Message>();
            },
            0));
        return error ? std::optional(error->Error) : std::nullopt;
    }
    /// Fills the inventory except for one free slot.
    void FillInventory()
    {
        for (const auto &[id, item] : ItemDatabase::ItemList)
            if (id != Plank && !ada.Inventory.Contains(id) && ada.CanAddItem(Plank, 1))
                ada.AddItem(id, 1);
    }

private:
    std::optional<ErrorMessage> error;
};
} // namespace

TEST_F(PetsTest, StartsOnlyPossibleTasks)
{
    for (const int item : {Mole, Beaver, Hound})
        ada.AddItem(item, 1);
    SignIn();
    const std::tuple<Skill, int, std::optional<ErrorType>> cases[] = {
        {Skill::Mining, 0, {}},
        {Skill::Mining, 2, ErrorType::GenericFailure},    // above the pet's level
        {Skill::Mining, 99, ErrorType::GenericFailure},   // there is no such task
        {Skill::Fishing, 0, ErrorType::GenericFailure},   // Ada has no pet for it
        {Skill::Carpentry, 0, ErrorType::GenericFailure}, // there are no logs
        {Skill::Health, 0, ErrorType::GenericFailure},    // combat pets have no tasks
        {Skill::None, 0, ErrorType::GenericFailure},
    };
    for (const auto &[skill, taskId, refusal] : cases)
        EXPECT_EQ(SendRequest(StartPetTaskMessage{.Skill = skill, .TaskId = std::uint8_t(taskId)}), refusal)
            << EnumName(skill) << ' ' << taskId;
    EXPECT_EQ(ada.PetTask->Skill, Skill::Mining) << "a refusal changes nothing";

    client->Send(StartPetTaskMessage{.Skill = Skill::Mining});
    client->Await<CancelPetTaskMessage>();
    EXPECT_FALSE(ada.PetTask);

    ada.AddItem(SpruceLog, 2);
    FillInventory();
    EXPECT_EQ(SendRequest(StartPetTaskMessage{.Skill = Skill::Carpentry}), ErrorType::InventoryTooFull);
}

TEST_F(PetsTest, EndsTheTaskWhenARewardDoesNotFit)
{
    ada.AddItem(Beaver, 1);
    ada.AddItem(SpruceLog, 2);
    SignIn();
    EXPECT_EQ(SendRequest(StartPetTaskMessage{.Skill = Skill::Carpentry}), std::nullopt);
    FillInventory();
    Clock::Step(9);
    EXPECT_EQ(client->Await<PetCompletedTaskMessage>().RewardItemId, Plank);
    client->Await<CancelPetTaskMessage>();
    EXPECT_EQ(ada.GetItemAmount(SpruceLog), 2);
    EXPECT_EQ(ada.Pets.Of(Skill::Carpentry), 15) << "the client has learned from it";
    EXPECT_FALSE(ada.PetTask);
}

TEST_F(PetsTest, CountsNoCycleTwiceAfterAQuickReconnect)
{
    server->Tasks.Speed = 10;
    ada.AddItem(Mole, 1);
    SignIn();
    EXPECT_EQ(SendRequest(StartPetTaskMessage{.Skill = Skill::Mining}), std::nullopt);
    ada.LastSeen = GameTime::Now() - std::chrono::seconds(9); // it is saved every ten seconds
    client->Await<PetCompletedTaskMessage>(0.1);
    EXPECT_LT(GameTime::Now() - ada.LastSeen, std::chrono::seconds(5));
}

TEST_F(PetsTest, UpgradesTheEquippedPet)
{
    ada.AddItem(PaleGemstone, 2);
    SignIn();
    EXPECT_EQ(SendRequest(UpgradeEquippedPetMessage()), ErrorType::GenericFailure);
    ada.Equipment.PutOn(ItemDatabase::GetItem(Hound));
    ada.Pets.Add(Skill::Health, 988);
    EXPECT_EQ(SendRequest(UpgradeEquippedPetMessage()), ErrorType::GenericFailure) << "a gemstone is missing";
    ada.AddItem(PaleGemstone, 1);
    EXPECT_EQ(SendRequest(UpgradeEquippedPetMessage()), std::nullopt);
    EXPECT_TRUE(ada.ItemIsEquipped(SecondHound, false));
    EXPECT_EQ(ada.GetItemAmount(PaleGemstone), 0);
    EXPECT_EQ(SendRequest(UpgradeEquippedPetMessage()), ErrorType::GenericFailure);
}

TEST_F(PetsTest, ListsOwnedAndTrainedPetsAfterARestart)
{
    ada.AddItem(Mole, 1);
    server->Console.Run("pet Ada plundering 5");
    EXPECT_EQ(server->Console.Run("pet Ada exterminating 5"), "Exterminating has no pet");
    server.reset();
    server = std::make_unique<PracticeServer>(port);
    const auto &saved = *server->Players.Find("Ada");
    BareClient other(port, server->Players.IssueTicket(saved), server->WebApi.ConfigVersion());
    other.Send(RequestPetsInfoMessage());
    const auto pets = other.Await<ReceivePetsInfoMessage>().PetInfos;
    ASSERT_EQ(pets.size(), 2u);
    EXPECT_EQ(pets[0].Skill, Skill::Mining);
    EXPECT_EQ(SkillManager::GetLevelForExperience(pets[1].Experience), 5);
}
