#include "engine/GameTime.h"
#include "messages/ChatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;

namespace
{
class BotsTest : public ServerTest
{
protected:
    Bots &All() { return server->Bots; }
    Bot &Runa() { return All()[BotName::Runa]; }
    void Restart()
    {
        server.reset();
        server = std::make_unique<PracticeServer>(port);
    }
};
} // namespace

TEST_F(BotsTest, AreSignedInAndEquipped)
{
    std::set<int> levels;
    for (const auto &bot : All()) {
        const auto &player = bot.Player;
        SCOPED_TRACE(player.Username);
        levels.insert(player.GetLevel(Skill::Health));
        EXPECT_TRUE(server->GameServer.Find(player));
        EXPECT_TRUE(player.IsVerified);
        EXPECT_LT(player.Created, GameTime::Now() - std::chrono::days(30));
        EXPECT_GE(player.Equipment.ItemIds.size(), 4u);
        for (const auto *worn : ItemDatabase::GetItems(player.Equipment.ItemIds))
            EXPECT_NE(WornItems().CheckEquip(*worn, {}, player), EquipError::LevelTooLow) << worn->Name;
    }
    EXPECT_EQ(levels.size(), 8u);
}

TEST_F(BotsTest, AreCreatedOnce)
{
    Runa().Player.Gold = 7;
    const auto players = server->Players.All().size();
    Restart();
    EXPECT_EQ(Runa().Player.Gold, 7);
    EXPECT_EQ(server->Players.All().size(), players);
}

TEST_F(BotsTest, ReplaceUsedUpFoodAndArrows)
{
    SignIn();
    All().EnableHabits("supplies");
    auto &archer = All()[BotName::Eskil].Player;
    const auto food = Runa().Player.GetItemAmount(CookedFish);
    const int arrows = archer.Equipment.AmmunitionAmount;
    Runa().Player.RemoveItem(CookedFish, food);
    archer.Equipment.TakeOff(ItemDatabase::GetItem(Arrow));
    Clock::Step(61);
    EXPECT_EQ(Runa().Player.GetItemAmount(CookedFish), food);
    EXPECT_EQ(archer.Equipment.AmmunitionAmount, arrows);
}

TEST_F(BotsTest, DoNotReplaceAPlayerWithTheSameName)
{
    server.reset();
    PersistentData::Write("Practice server/world.json", R"({"Players":[{"Username":"runa","Gold":7}]})");
    for (int start = 0; start < 2; ++start) {
        Restart();
        const auto &older = *server->Players.Find("Runa");
        EXPECT_EQ(older.Gold, 7);
        EXPECT_FALSE(server->GameServer.Find(older));
        EXPECT_EQ(Runa().Player.Username, "Runa2");
    }
}

TEST_F(BotsTest, DoNotContinueAGroupFightAlone)
{
    Runa().Player.Fight = {.TaskId = 0, .InGroup = true};
    Restart();
    EXPECT_FALSE(Runa().Player.Fight);
}

TEST_F(BotsTest, NobodyElseCanSignInAsABot)
{
    EXPECT_THROW(server->Players.Add("RUNA"), std::invalid_argument);
    BareClient impostor(port);
    impostor.SignIn(server->Players.IssueTicket(Runa().Player), server->WebApi.ConfigVersion(), true);
    EXPECT_EQ(impostor.Receive<ErrorMessage>().Error, ErrorType::UnknownError);
    EXPECT_FALSE(server->GameServer.Find(Runa().Player)->Client);
}

TEST_F(BotsTest, GetTheSameErrorsAsPlayers)
{
    const int blade = SampleData::ItemNamed("warden_blade").ItemId;
    const EquipItemMessage wear{.ItemId = blade, .Amount = 1};
    EXPECT_EQ(Runa().Send(wear), ErrorType::InventoryMismatch); // would disconnect a client
    Clock::Step(60);
    Runa().Player.AddItem(blade, 1);
    EXPECT_EQ(Runa().Execute(wear), "Runa's request was rejected: GenericFailure");
    EXPECT_EQ(server->Console.Run("level Runa rigour 40"), "Runa has level 40 in Rigour");
    EXPECT_EQ(Runa().Execute(wear), "Runa has sent the request");
    EXPECT_TRUE(Runa().Player.Equipment.Contains(blade));
}

TEST_F(BotsTest, ReactAfterAPause)
{
    std::vector<std::string> heard;
    All().OnMessage<InformClientAddedItemMessage>([&](Bot &bot, const auto &gift) {
        bot.Send(EquipItemMessage{.ItemId = gift.ItemId, .Amount = gift.ItemAmount});
    });
    All().OnMessageAtOnce<InformClientAddedItemMessage>(
        [&](Bot &bot, const auto &) { heard.push_back(bot.Player.Username + " got"); });
    All().OnMessageAtOnce<EquipItemMessage>(
        [&](Bot &bot, const auto &) { heard.push_back(bot.Player.Username + " wears"); });

    server->Console.Run("give Runa bronze_arrow 5");
    EXPECT_TRUE(heard.empty());
    Clock::Step(1.9);
    EXPECT_EQ(heard, std::vector<std::string>{"Runa got"});
    Clock::Step(0.2);
    EXPECT_EQ(heard, (std::vector<std::string>{"Runa got", "Runa wears"}));
    EXPECT_EQ(Runa().Player.Equipment.AmmunitionAmount, 5);
}

TEST_F(BotsTest, DistinguishChatAndGameMessages)
{
    static_assert(int(ChatboxPrivateMessage::Type) == int(CompleteTaskMessage::Type));
    int whispers = 0, completions = 0;
    All().OnMessageAtOnce<ChatboxPrivateMessage>([&](auto &, auto &) { ++whispers; });
    All().OnMessageAtOnce<CompleteTaskMessage>([&](auto &, auto &) { ++completions; });
    All().Notify(Runa(), ChatboxPrivateMessage());
    Clock::Step(1);
    EXPECT_EQ(std::pair(whispers, completions), std::pair(1, 0));
}

TEST_F(BotsTest, HaveOnlyHabitsThatAreSwitchedOn)
{
    SignIn(); // bots are idle while no client is connected
    int trades = 0, lines = 0;
    All().AddHabit("market", 5, [&] { ++trades; });
    All().AddHabit("chat", 100, [&] { ++lines; });
    Clock::Step(200);
    All().EnableHabits("market");
    Clock::Step(11);
    EXPECT_EQ(std::pair(trades, lines), std::pair(3, 0));
    All().EnableAllHabits();
    Clock::Step(5);
    EXPECT_EQ(std::pair(trades, lines), std::pair(4, 1));
    EXPECT_THROW(All().EnableHabits("markets"), std::invalid_argument);
}

TEST_F(BotsTest, ChangeNothingWhileIdle)
{
    const auto saved = [&] {
        server->World.Save();
        return PersistentData::Read("Practice server/world.json");
    };
    const auto before = saved();
    Clock::Step(120);
    EXPECT_EQ(saved(), before);
}

TEST_F(BotsTest, AreFoundByNameInTheConsole)
{
    server->Console.Add("Tests",
                        {"greet BOT", "", [&](auto &words) { return All().Read(words).Player.Username; }});
    EXPECT_EQ(server->Console.Run("greet kelda"), "Kelda");
    EXPECT_EQ(server->Console.Run("greet Ada"), "There is no bot Ada. The command players lists all bots.");
}
