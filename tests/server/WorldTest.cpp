#include <cmath>

#include "server/account/Password.h"
#include "tests/LogLines.h"
#include "tests/server/ServerTest.h"

namespace
{
constexpr auto File = "Practice server/world.json";

struct Mast {
    int Height = 10;
};
struct Boat {
    std::string Name;
    ::Mast Mast;
    int Berth = -1;
    double Draught = 0;
};

class WorldTest : public testing::Test
{
protected:
    WorldTest() { SampleData::Load(); }
    ~WorldTest() override { PersistentData::Delete("Practice server"); }

    static std::string Saved() { return PersistentData::Read(File).value_or("no file"); }
    static bool IsSaved(const std::string &text) { return Saved().find(text) != std::string::npos; }
    /// Advances the clock in steps of one second.
    static void AdvanceTime(int seconds)
    {
        for (int i = 0; i < seconds; ++i)
            Clock::Step(1);
    }

    const ReservedPort port;
};
} // namespace

// `MESSAGE_RECORD` rejects JSON in which the nested `Mast` is missing. `World` must accept it.
MESSAGE_RECORD(Mast, Height)
MESSAGE_RECORD(Boat, Name, Mast, Berth, Draught)

TEST_F(WorldTest, RestrictsTheFoldersPermissionsAtStartup)
{
    PersistentData::CreateFolder();
    std::filesystem::permissions(PersistentData::Folder(), std::filesystem::perms::all);
    const World world;
    EXPECT_EQ(std::filesystem::status(PersistentData::Folder()).permissions(),
              std::filesystem::perms::owner_all);
}

TEST_F(WorldTest, RejectsASecondServer)
{
    std::optional<World> world(std::in_place);
    EXPECT_THROW(World(), std::runtime_error);
    world.reset();
    EXPECT_NO_THROW(World());
}

TEST_F(WorldTest, SavesUnreportedChangesAndThenIsIdle)
{
    Clock::Step(1e6); // also ends the waits of earlier tests
    World world;
    auto &boat = world.GetRecord<Boat>("Boat");
    Clock::Step(3);
    EXPECT_FALSE(Clock::SecondsUntilNextFrame());

    Clock::Advance(0.1); // a web request or a console command, between two frames
    boat.Name = "Tern";
    ASSERT_TRUE(Clock::SecondsUntilNextFrame());
    Clock::Step(*Clock::SecondsUntilNextFrame());
    EXPECT_TRUE(IsSaved("Tern"));
    EXPECT_FALSE(Clock::SecondsUntilNextFrame());

    PersistentData::Delete(File);
    AdvanceTime(10);
    EXPECT_EQ(Saved(), "no file") << "nothing differs";
}

TEST_F(WorldTest, SavesEachMinuteAndUrgentChangesWithinSeconds)
{
    World world;
    auto &boat = world.GetRecord<Boat>("Boat");
    AdvanceTime(3);
    const auto countWrites = [&](int seconds) {
        int writes = 0;
        auto last = Saved();
        for (int i = 0; i < seconds; ++i) {
            ++boat.Berth;
            Clock::Step(1);
            writes += std::exchange(last, Saved()) != last;
        }
        return writes;
    };
    EXPECT_NEAR(countWrites(600), 10, 1);
    world.SaveSoon();
    EXPECT_EQ(countWrites(3), 1);
    EXPECT_NEAR(countWrites(600), 10, 1);
    AdvanceTime(58); // the next regular save is almost due
    boat.Name = "Tern";
    world.SaveSoon();
    AdvanceTime(3);
    EXPECT_TRUE(IsSaved("Tern"));
}

TEST_F(WorldTest, ReadsFilesOfOtherVersions)
{
    PersistentData::Write(File, R"({"Boats":[{"Name":"Tern"},{"Mast":{"Flag":1},"Oars":2}],"Nets":[1,2]})");
    {
        World world;
        auto &boats = world.GetRecord<std::deque<Boat>>("Boats");
        ASSERT_EQ(boats.size(), 2u);
        EXPECT_EQ(boats[0].Name, "Tern");
        EXPECT_EQ(boats[0].Berth, -1);
        EXPECT_EQ(boats[1].Mast.Height, 10);
        boats[0].Berth = boats[0].Mast.Height = 0;
        EXPECT_THROW(world.GetRecord<Boat>("Boats"), std::logic_error);
    }
    World world;
    const auto &boat = world.GetRecord<std::deque<Boat>>("Boats").front();
    EXPECT_EQ(boat.Berth, 0);
    EXPECT_EQ(boat.Mast.Height, 0);
    EXPECT_EQ(world.GetRecord<std::vector<int>>("Nets"), (std::vector{1, 2}));
}

TEST_F(WorldTest, KeepsUnknownMembersOfPlayers)
{
    PersistentData::Write(File, R"({"Players":[{"Username":"Ada"},)"
                                R"({"Boat":{"Name":"Tern"},"Username":"Bo","Gold":7,"Nets":[1,2]}]})");
    for (const int gold : {7, 8}) {
        World world;
        Players players(world);
        players.Add("Cy" + std::to_string(gold));
        EXPECT_EQ(players.Find("Bo")->Gold++, gold);
    }
    const auto saved = ParseJson(Saved()).at("Players").as_array();
    ASSERT_EQ(saved.size(), 4u);
    for (size_t i = 0; i < saved.size(); ++i)
        EXPECT_EQ(saved[i].as_object().contains("Boat"), i == 1);
    EXPECT_EQ(saved[1].at("Boat"), ParseJson(R"({"Name":"Tern"})"));
    EXPECT_EQ(saved[1].at("Nets"), ParseJson("[1,2]"));
    EXPECT_EQ(saved[1].at("Gold"), 9);
}

TEST_F(WorldTest, ReadsTheOldPlayersFile)
{
    PersistentData::Write(
        "Practice server/players.json",
        R"({"Players":[{"Username":"Ada","Email":"ada@example.org","PasswordHash":)"
        R"("03c570c5-c53e-42fb-a76d-e3fc523bb7ff 1RHdqms1j9xCQeQsL5g4LCaVk1ZyoHOFkSGwwshzGL0=","CustomId":"",)"
        R"("Created":"2026-12-26T16:48:45.920021Z","IsVerified":true,"GameMode":2,"TutorialStage":8,)"
        R"("Experiences":{"Rigour":0.0,"Strength":0.0,"Defence":0.0,"Archery":0.0,"Magic":0.0,"Health":1093.0,)"
        R"("Crafting":0.0,"Woodcutting":0.0,"Carpentry":0.0,"Fishing":0.0,"Cooking":0.0,"Mining":55.0,)"
        R"("Smithing":0.0,"Foraging":0.0,"Farming":0.0,"Agility":0.0,"Plundering":0.0,"Enchanting":0.0,)"
        R"("Brewing":0.0,"Exterminating":0.0},"Gold":70,"Inventory":[null,{"ItemId":1,"Amount":5}],)"
        R"("Equipment":{"ItemIds":[]},"Upgrades":{"upgrade_housing":0},"Settings":{"AutoEat":false,)"
        R"("AutoLoot":false,"PickyEater":false,"ExterminatingAutoComplete":false},"Task":{"TaskType":3}}]})");
    for (const int gold : {70, 71}) {
        PracticeServer server(port);
        auto *ada = server.Players.Find("Ada");
        ASSERT_TRUE(ada);
        EXPECT_TRUE(Password::Matches("herring", ada->PasswordHash));
        EXPECT_EQ(ada->GameMode, GameMode::Ironman);
        EXPECT_EQ(ada->Experiences.At(Skill::Mining), 55);
        EXPECT_EQ(ada->Inventory.SlotOf(1), 1);
        EXPECT_EQ(ada->GetOwnedTierCount(UpgradeType::upgrade_housing), 1);
        EXPECT_EQ(ada->Task.value().TaskType, TaskType::Mining);
        EXPECT_EQ(ada->Gold++, gold);
    }
}

TEST_F(WorldTest, DoesNotChangeAnUnreadableFile)
{
    for (const auto *text : {"", R"({"Players":[{"Username":"A)", "[]", R"({"Players":[{"Gold":"much"}]})"}) {
        PersistentData::Write(File, text);
        try {
            PracticeServer server(port);
            ADD_FAILURE() << "started on " << text;
        } catch (const std::runtime_error &error) {
            EXPECT_NE(std::string(error.what()).find(File), std::string::npos) << error.what();
        }
        AdvanceTime(5);
        EXPECT_EQ(Saved(), text);
    }

    PersistentData::Delete(File);
    create_directories(PersistentData::Folder() / File); // exists, but cannot be opened
    EXPECT_THROW(World(), std::runtime_error);
}

TEST_F(WorldTest, KeepsTheLastFileAndTriesAgainAfterAnError)
{
    const LogLines log;
    World world;
    std::vector<bool> told;
    const auto failures = world.OnSaveFailingChanged.Subscribe([&](bool fails) { told.push_back(fails); });
    auto &boat = world.GetRecord<Boat>("Boat");
    AdvanceTime(3);
    const auto good = Saved();
    boat.Draught = std::nan("");
    world.SaveSoon();
    AdvanceTime(10);
    EXPECT_EQ(Saved(), good);
    EXPECT_EQ(log.Count("Cannot write the world"), 1);
    EXPECT_EQ(told, std::vector{true});

    boat.Draught = 1.5;
    PersistentData::Delete("Practice server");
    PersistentData::Write("Practice server", "a file in the place of the folder");
    AdvanceTime(10);
    EXPECT_EQ(log.Count("Cannot write "), 2);
    EXPECT_EQ(told, std::vector{true});
    PersistentData::Delete("Practice server");
    AdvanceTime(3);
    EXPECT_TRUE(IsSaved("1.5"));
    EXPECT_EQ(told, (std::vector{true, false}));
}

TEST_F(WorldTest, RunsEachAdditionOnce)
{
    const auto start = [](const std::vector<std::string> &additions) {
        World world;
        auto &boats = world.GetRecord<std::vector<std::string>>("Boats");
        for (const auto &name : additions)
            world.AddOnce(name, [&] {
                boats.push_back(name);
                if (name == "wreck")
                    throw std::runtime_error("half done");
            });
        return boats;
    };
    start({"ferry"});
    EXPECT_THROW(start({"ferry", "wreck"}), std::runtime_error);
    EXPECT_EQ(start({"ferry", "trawler"}), (std::vector<std::string>{"ferry", "trawler"}));
}
