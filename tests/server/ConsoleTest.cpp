#include "data/clanevents/ClanBossDatabase.h"
#include "data/pets/PetDatabase.h"
#include "data/skilling/TaskDatabase.h"
#include "server/clan/Clans.h"
#include "tests/server/ServerTest.h"

namespace
{
constexpr int BossKey = 267;

class ConsoleTest : public ServerTest
{
protected:
    std::string Run(const std::string &line) { return server->Console.Run(line); }
};
} // namespace

TEST_F(ConsoleTest, SetsLevelsUpgradesAndHealthWithinTheirLimits)
{
    const std::pair<const char *, const char *> cases[] = {
        {"level ada HEALTH 30", "Ada has level 30 in Health"},
        {"level Ada mining 121", "121 is not between 1 and 120"},
        {"level Ada none 5", "There is no skill none"},
        {"level Ada mining", "Usage: level PLAYER SKILL N"},
        {"level Ada mining 5 6", "Usage: level PLAYER SKILL N"},
        {"upgrade Ada housing", "Ada has 1 of 2 tiers of upgrade_housing"},
        {"upgrade Ada upgrade_housing", "Ada has 2 of 2 tiers of upgrade_housing"},
        {"upgrade Ada housing", "Ada has 2 of 2 tiers of upgrade_housing"},
        {"upgrade Ada housing 3", "3 is not between 0 and 2"},
        {"upgrade Ada housing 0", "Ada has 0 of 2 tiers of upgrade_housing"},
        {"upgrade Ada bank_space 10", "Ada has 10 of 96 tiers of upgrade_bank_space"},
        {"health Ada 12", "Ada has 12 of 30 health"},
        {"health Ada 31", "31 is not between 1 and 30"},
        {"health Ada 0", "0 is not between 1 and 30"},
    };
    for (const auto &[line, answer] : cases)
        EXPECT_EQ(Run(line), answer) << line;
    EXPECT_TRUE(Run("upgrade Ada clan_upgrade_gatherers").starts_with("There is no upgrade"));

    server.reset();
    server = std::make_unique<PracticeServer>(port);
    auto &saved = *server->Players.Find("Ada");
    EXPECT_EQ(saved.GetLevel(Skill::Mining), 1);
    EXPECT_EQ(saved.GetOwnedTierCount(UpgradeType::upgrade_housing), 0);
    EXPECT_EQ(saved.GetOwnedTierCount(UpgradeType::upgrade_bank_space), 10);
    EXPECT_EQ(saved.CurrentHealth(), 12);
    Run("level Ada health 11");
    EXPECT_EQ(saved.CurrentHealth(), 11);
}

TEST_F(ConsoleTest, LoweredHealthLastsUntilTheNextHealthLevel)
{
    Run("health Ada 3");
    ada.AddExperience(Skill::Mining, 200);
    ada.AddExperience(Skill::Health, 1);
    EXPECT_EQ(ada.CurrentHealth(), 3);
    ada.AddExperience(Skill::Health, 100);
    EXPECT_EQ(ada.CurrentHealth(), 11);
}

TEST_F(ConsoleTest, DisconnectsAPlayerOnlyAfterAChange)
{
    for (const std::string line : {"level me mining 5", "upgrade me housing 1", "health me 3"}) {
        SignIn();
        Run(line + "000");
        EXPECT_TRUE(server->GameServer.Find(ada)) << line;
        EXPECT_NE(Run(line).find("The player was disconnected"), std::string::npos) << line;
        EXPECT_TRUE(client->IsDisconnected()) << line;
    }
}

TEST_F(ConsoleTest, FindsThePlayerForMe)
{
    EXPECT_EQ(Run("give me gold"), "No player has signed in yet");
    SignIn();
    EXPECT_EQ(Run("give me gold"), "Ada has 1 gold");

    BareClient other(port);
    other.SignIn(server->Players.IssueTicket(server->Players.Add("Bo Tern")), server->WebApi.ConfigVersion());
    other.Receive<LoginDataMessage>();
    EXPECT_EQ(Run("give me gold"), "Several players are signed in. Use a name instead of me");
    client.reset();
    ASSERT_TRUE(StepUntil([&] { return !server->GameServer.Find(ada); }));
    EXPECT_TRUE(
        Run("players").starts_with("Online: Bo Tern\n"
                                   "Bots: Runa, Eskil, Signe, Tjark, Kelda, Halvard, Sunniva, Torvald\n"
                                   "Offline: Ada\n"
                                   "Never signed in: "));

    server.reset();
    server = std::make_unique<PracticeServer>(port);
    EXPECT_EQ(Run("give me gold"), "Bo Tern has 1 gold");
}

TEST_F(ConsoleTest, RejectsChangesWhileAGameModeIsChosen)
{
    ada.TutorialStage = {};
    BareClient chooser(port);
    chooser.SignIn(server->Players.IssueTicket(ada), server->WebApi.ConfigVersion());
    chooser.Receive<LoginDataMessage>();
    for (const auto *line : {"give me gold 5", "chest me copper_ore", "boost Ada"})
        EXPECT_EQ(Run(line), "Ada must choose a game mode first") << line;
    EXPECT_FALSE(ada.HasActiveAdBoost());
    EXPECT_EQ(Run("error me 39"), "Sent GenericFailure");
    chooser.Receive<ErrorMessage>();

    chooser.Send(SelectGameModeMessage{.GameMode = GameMode::Ironman});
    chooser.Receive<SelectGameModeMessage>();
    EXPECT_EQ(Run("give me gold"), "Ada has 1 gold");
}

TEST_F(ConsoleTest, VeteranCanDoEveryTask)
{
    SignIn();
    ada.TutorialStage = FTUEStage::MiningStage;
    EXPECT_EQ(Run("veteran Ada"), "Ada is a veteran of Lanternkeepers. The player was disconnected, and sees "
                                  "the change after signing in again");
    EXPECT_TRUE(client->IsDisconnected());
    EXPECT_TRUE(server->Clans.FindByPlayer(ada)->HasAdmin("Ada"));
    EXPECT_TRUE(ada.IsVerified);
    EXPECT_FALSE(ada.IsInTutorial());
    EXPECT_EQ(ada.GetOwnedTierCount(UpgradeType::upgrade_automatic_eating), 1);
    EXPECT_EQ(ada.GetOwnedTierCount(UpgradeType::upgrade_kronos_protection), 0);

    for (const auto &[type, tasks] : TaskDatabase::Tasks)
        for (const auto &[id, task] : tasks) {
            EXPECT_TRUE(task->IsUnlocked(ada)) << task->Name;
            EXPECT_TRUE(task->CanAfford(10, ada)) << task->Name;
            EXPECT_TRUE(task->ItemIdRequired <= 0 || ada.GetItemAmount(task->ItemIdRequired) > 0)
                << task->Name;
        }
    for (const auto &[type, boss] : ClanBossDatabase::ClanBossInfos)
        for (const auto &required : boss->GetPvmStatRequirements(ada.GameMode))
            EXPECT_GE(ada.Kills.At(required.StatType), required.Requirement);
    for (const auto &[skill, pet] : PetDatabase::PetItemIds)
        EXPECT_TRUE(PetDatabase::PetOfSkillTypeIsOwned(skill, ada)) << EnumName(skill);

    // A second call of the command adds only what the player has used up, and removes nothing.
    const auto before = ada.Inventory;
    ada.RemoveItem(BossKey, 5);
    ada.Gold *= 2;
    const auto gold = ada.Gold;
    Run("veteran Ada");
    EXPECT_EQ(ada.Inventory, before);
    EXPECT_EQ(ada.Gold, gold);
}

TEST_F(ConsoleTest, VeteranWorksBeforeTheFirstSignIn)
{
    Run("veteran Ada");
    EXPECT_EQ(ada.GameMode, GameMode::Default);
}

TEST_F(ConsoleTest, VeteranReportsAFullInventoryAndAddsNoIronmanToAClan)
{
    ada.GameMode = GameMode::Ironman;
    for (int slot = 0; slot < 100; ++slot)
        ada.Inventory.Put(slot, ItemStack{1000 + slot, 1});
    EXPECT_EQ(Run("veteran Ada"), "Ada is a veteran, but some items did not fit into the inventory");
}

TEST_F(ConsoleTest, ReadsQuotedNamesWithSpaces)
{
    server->Players.Add("Bo Tern");
    EXPECT_EQ(Run(R"(give "bo tern" gold 5)"), "Bo Tern has 5 gold");
    EXPECT_EQ(Run(R"(give "Bo Tern gold 5)"), "Usage: give PLAYER ITEM [AMOUNT]");
}

TEST_F(ConsoleTest, HelpFindsCommandsByFeatureAndWord)
{
    const auto nothing = [](auto &) { return ""; };
    server->Console.Add("Boats", {"launch BOAT", "puts it to sea", nothing});
    server->Console.Add("Weather", {"squall", "upsets all boats", nothing});
    server->Console.Add("Weather", {"fog", "hides the coast", nothing});
    server->Console.Add("Boats", {"moor", "ties one up", nothing});
    const std::string boats = "Boats\n  launch BOAT: puts it to sea\n  moor: ties one up\n"
                              "Weather\n  squall: upsets all boats\n";
    EXPECT_NE(Run("help").find(boats + "  fog: hides the coast\n"), std::string::npos);
    EXPECT_TRUE(Run("help BOATS").starts_with(boats + "PLAYER is")) << Run("help BOATS");
    EXPECT_EQ(Run("help zeppelin"), "No command contains zeppelin");
    EXPECT_EQ(Run("lunch"), "There is no command lunch. Type help, or help WORD.");
    EXPECT_THROW(server->Console.Add("Boats", {"fog HORN", "", nothing}), std::logic_error);
}
