/*
 * Signs the player in with varied login data and checks what the clan manager makes of it: the
 * clan itself, the boosts for tasks, credits, skill levels and the fate of clan items. The tests
 * take the snapshot from InAClan, change a few fields and pass it to SignIn, which has to come
 * after the changes. Later steps act on the manager directly or through received messages. Signing
 * in a second time within a test replaces the state of the first, which is how life with and
 * without a clan is compared.
 */
#include "messages/ClanMessages.h"
#include "messages/TaskMessages.h"
#include "tests/LogLines.h"
#include "tests/state/PlayerTest.h"

namespace
{
class GuildManagerTest : public PlayerTest
{
protected:
    static GuildManager &Clans() { return GuildManager::Instance(); }

    // Returns a fresh snapshot that the caller may change before signing in. The local player Ann
    // is a deputy, and the clan has the first house, ID 0, and one upgrade.
    LoginDataMessage InAClan() const
    {
        auto snapshot = Snapshot(sample);
        snapshot.GuildName = "Gulls";
        snapshot.Members = {
            {"Bo", {}}, {"Ann", {.Rank = GuildRank::deputy}}, {"Cy", {.Rank = GuildRank::leader}}};
        snapshot.GuildHouseId = 0;
        snapshot.UnlockedUpgrades = {UpgradeType::clan_upgrade_gatherers};
        return snapshot;
    }
};
} // namespace

TEST_F(GuildManagerTest, BoostsTheFirstCycleOfAResumedTask)
{
    struct Case {
        std::optional<std::string> clan;
        float milliseconds;
        double experience;
    };
    // Being in the clan cuts the cycle by 5 %, from 4000 to 3800 ms, and raises the experience
    // from 11 to 11.2. The boosts must already be in place when the login resumes the task, or its
    // first cycle would run unboosted.
    for (const auto &expected : {Case{"Gulls", 3800, 11.2}, Case{std::nullopt, 4000, 11}}) {
        auto snapshot = InAClan();
        // Without a name there is no clan, even though the snapshot still lists members, a house
        // and an upgrade.
        snapshot.GuildName = expected.clan;
        snapshot.SkillingOfflineProgress = {.TaskTypeToContinue = TaskType::Mining};
        auto &player = SignIn(snapshot);
        EXPECT_EQ(game->tasks.ActiveTask.value().CurrentTaskTimeWithModifiers, expected.milliseconds);
        NetworkClient::OnTaskCompleteMessageReceived(
            CompleteTaskMessage{.TaskType = int(TaskType::Mining), .ItemAmount = 1},
            TaskDatabase::GetTask(TaskType::Mining, 0));
        EXPECT_NEAR(player.Skills.GetExperience(Skill::Mining), expected.experience, 1e-5);
    }
}

TEST_F(GuildManagerTest, LoadsTheClanFromTheLoginData)
{
    auto snapshot = InAClan();
    snapshot.ClanCredits = 500;
    snapshot.ClanVaultSpacePurchased = 3;
    // More than a 32-bit integer can hold, so the gold must be kept in a wider type all the way.
    snapshot.VaultGold = 3e9;
    snapshot.DailySkillingQuests = {{.EntityId = 1, .FullAmountRequired = 9}};
    // The first quest is complete with 9 of 9, the second lacks one. Both count as active below,
    // since completion does not remove a quest.
    snapshot.DailyCombatQuests = {{.EntityId = 2, .FullAmountRequired = 9, .AmountContributed = 9},
                                  {.EntityId = 3, .FullAmountRequired = 9, .AmountContributed = 8}};
    snapshot.SkillingContributors = {"Bo"};
    snapshot.CombatContributors = {"Cy", "Ann"};
    snapshot.NextQuestGenerationTimestamp = DateTime(2030, 1, 2);
    const auto &player = SignIn(snapshot);

    const auto &guild = Clans().OurGuild.value();
    EXPECT_EQ(guild.Name, "Gulls");
    EXPECT_EQ(guild.ClanCredits, 500);
    EXPECT_EQ(guild.GetMaxStorageCount(), 43);
    EXPECT_EQ(guild.Vault.Gold, 3'000'000'000);
    EXPECT_EQ(guild.GetActiveSkillingQuests().size(), 1u);
    EXPECT_EQ(guild.GetActiveCombatQuests().size(), 2u);
    EXPECT_EQ(guild.SkillingContributors, snapshot.SkillingContributors);
    EXPECT_EQ(guild.CombatContributors, snapshot.CombatContributors);
    EXPECT_EQ(guild.NextQuestGenerationTime, snapshot.NextQuestGenerationTimestamp);
    // Entity 1 belongs to a skilling quest and the quest of monster 2 is complete, which leaves
    // only monster 3.
    for (const int monster : {1, 2, 3})
        EXPECT_EQ(player.ClanHasUnfinishedCombatQuest(monster), monster == 3) << monster;
}

TEST_F(GuildManagerTest, ReceivesARecruitmentMessageWithoutAClan)
{
    SignIn();
    bool isRaised = false;
    const auto answers = NetworkEvents::OnGuildRecruitmentMessageReceived.Subscribe([&] { isRaised = true; });
    game->Receive(GuildRequestRecruitmentMessageMessage{.RecruitmentMessage = "Come"});
    EXPECT_TRUE(isRaised);
}

TEST_F(GuildManagerTest, MembersHaveNoInvitationsToOtherClans)
{
    auto snapshot = InAClan();
    // The same invitation is sent in both logins; it is dropped while the player has a clan and
    // kept once the name is reset.
    snapshot.GuildInvitations = {{.GuildName = "Terns"}};
    SignIn(snapshot);
    EXPECT_TRUE(game->clanInvitations.ClanNames().empty());
    snapshot.GuildName.reset();
    SignIn(snapshot);
    EXPECT_EQ(game->clanInvitations.ClanNames(), std::vector<std::string>{"Terns"});
}

TEST_F(GuildManagerTest, LoginSucceedsDespiteInvalidClanData)
{
    const LogLines log;
    // Two things go wrong in this login: a subscriber throws and the house does not exist. Each is
    // logged, and neither may stop the login.
    const auto failing =
        GuildManager::OnGuildJoinedOrLeft.Subscribe([] { throw std::runtime_error("not now"); });
    auto snapshot = InAClan();
    snapshot.GuildHouseId = 99;
    const auto &player = SignIn(snapshot);
    EXPECT_EQ(log.Count("no clan house 99") + log.Count("not now"), 2);
    // The unknown house gives no boost, but the upgrades are loaded all the same.
    EXPECT_EQ(player.GetClanHouseBoost(), 0);
    EXPECT_TRUE(player.ClanUpgradeIsUnlocked(UpgradeType::clan_upgrade_gatherers));
}

TEST_F(GuildManagerTest, RemovesClanItemsOnlyWhenThePlayerLeaves)
{
    constexpr int relic = 27; // This item may only circulate within a clan.
    sample = SamplePlayer({{relic, 2}, {Ore, 5}, {EnchantedAmulet, 1}});
    RecordEvents("clan", GuildManager::OnGuildJoinedOrLeft);
    // Signing in without a clan does not take the relics away; only the moment of leaving does.
    EXPECT_EQ(SignIn().Inventory.Slots(), sample.Inventory);

    auto &player = SignIn(InAClan());
    RecordEvents("removed", PlayerInventory::OnItemRemoved);
    // Checks the order of the steps: the items have to go while the clan is still set, because
    // listeners to the inventory may ask for it.
    const auto stillInIt =
        PlayerInventory::OnInventoryUpdated.Subscribe([] { EXPECT_TRUE(Clans().OurGuild); });
    // Moving from one clan straight to another raises the clan event but removes nothing.
    Clans().SetGuild(Guild());
    EXPECT_EQ(TakeEvents(), "clan");
    EXPECT_EQ(Clans().SetGuild(std::nullopt), nullptr);
    // Both relics go in one removal, and the clan event follows it.
    EXPECT_EQ(TakeEvents(), "removed cracked_warden_relic 2, clan");
    EXPECT_EQ(player.Inventory.GetInventoryItems(), ItemDatabase::GetItems({Ore, EnchantedAmulet}));
}

TEST_F(GuildManagerTest, AddsCreditsToThePlayerAndNotToTheClan)
{
    auto snapshot = InAClan();
    snapshot.Members.At("Bo").GameMode = GameMode::Ironman;
    snapshot.AccumulatedCredits = 5;
    auto &player = SignIn(snapshot);
    // The modifiers turn 10 credits into 30, which are added to the 5 from the login data. The
    // credits of the clan stay at 0.
    EXPECT_EQ(Clans().RunCreditsThroughModifiersAndAddToPlayer(10), 30);
    EXPECT_EQ(player.AccumulatedClanCredits(), 35);
    EXPECT_EQ(Clans().OurGuild->ClanCredits, 0);
    // The sum would overflow an `int`, so it stops at the maximum instead of wrapping to a
    // negative number.
    Clans().RunCreditsThroughModifiersAndAddToPlayer(2'000'000'000);
    EXPECT_EQ(player.AccumulatedClanCredits(), std::numeric_limits<int>::max());

    SignIn();
    // Without a clan nothing is added, and the returned amount is 0.
    EXPECT_EQ(Clans().RunCreditsThroughModifiersAndAddToPlayer(10), 0);
}

TEST_F(GuildManagerTest, AppliesExperienceOnlyForClanSkills)
{
    SignIn(InAClan());
    // `None` and the undefined skill 77 are skipped despite their experience. Mining alone lifts
    // the total level by 9, from 20 to 29.
    Clans().UpdateSkills({{Skill::None, 5000}, {Skill(77), 5000}, {Skill::Mining, 1093}});
    EXPECT_EQ(Clans().OurGuild->GetTotalLevel(), 29);
    Clans().ClearSkillExperiences();
    EXPECT_EQ(Clans().OurGuild->GetTotalLevel(), 20);
}

TEST_F(GuildManagerTest, KeepsThePlayersRankAfterAChangeOfUsername)
{
    auto &player = SignIn(InAClan());
    // Ranks are found by name, so the entry has to move from the old name to the new one;
    // otherwise the player would lose the rank or appear twice.
    player.UpdateUsername("Annika");
    EXPECT_TRUE(Clans().OurGuild->PlayerHasAdminPriviledges(player.Username));
    EXPECT_FALSE(Clans().OurGuild->AllMembers.Contains("Ann"));
}
