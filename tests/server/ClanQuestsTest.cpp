#include "engine/GameTime.h"
#include "messages/ClanMessages.h"
#include "server/clan/Clans.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;

namespace
{
class ClanQuestsTest : public ServerTest
{
protected:
    ~ClanQuestsTest() override { GameTime::Reset(); }

    /// Signs Ada in at this time after midnight, after an hour of offline fighting.
    LoginDataMessage SignInAfterOfflineFight(TimeSpan afterMidnight)
    {
        server->Console.Run("clan-join Ada Lanternkeepers");
        auto &guild = server->Clans.Find("Lanternkeepers")->Guild;
        guild.DailyCombatQuests = {{.EntityId = 0, .FullAmountRequired = 2}};
        for (const auto skill : {Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Health})
            ada.SetLevel(skill, 60);
        GameTime::Set(guild.NextQuestGenerationTime - std::chrono::days(1) + afterMidnight);
        ada.Fight = PlayerFight{0, {}};
        ada.LastSeen = GameTime::Now() - std::chrono::hours(1);
        return SignIn();
    }
};
} // namespace

TEST_F(ClanQuestsTest, AcceptOnlyOwnedAndNeededItems)
{
    server->Console.Run("clan-join Runa Lanternkeepers");
    auto &runa = server->Bots[BotName::Runa];
    auto &guild = server->Clans.Find("Lanternkeepers")->Guild;
    guild.DailySkillingQuests = {{.EntityId = Ore, .FullAmountRequired = 20}};
    runa.Player.RemoveItem(Ore, runa.Player.GetItemAmount(Ore));
    runa.Player.AddItem(Ore, 25);
    const int pool = guild.ClanCredits;
    const auto handIn = [&](int itemId, int amount) {
        return runa.Send(ProgressDailySkillingQuestMessage{.ItemId = itemId, .Amount = amount});
    };
    for (const auto &[itemId, amount] : {std::pair<int, int>(Ore, 0), {Ore, -5}, {Plank, 1}, {99'999, 1}})
        EXPECT_EQ(handIn(itemId, amount), ErrorType::GenericFailure) << itemId << " × " << amount;
    EXPECT_EQ(handIn(Ore, 2'000'000'000), std::nullopt);
    EXPECT_EQ(runa.Player.GetItemAmount(Ore), 5);
    EXPECT_EQ(runa.Player.Clan.AccumulatedCredits, 10);
    EXPECT_EQ(guild.ClanCredits, pool + 10);
    EXPECT_EQ(handIn(Ore, 1), ErrorType::GenericFailure) << "the quest is done";
    EXPECT_EQ(runa.Player.GetItemAmount(Ore), 5);
}

TEST_F(ClanQuestsTest, CountOfflineKills)
{
    const int pool = server->Clans.Find("Lanternkeepers")->Guild.ClanCredits;
    int told = 0;
    server->Bots.OnMessageAtOnce<ProgressDailyCombatQuestMessage>([&](Bot &, auto &) { ++told; });

    // The client gets the offline kills in the `LoginDataMessage`, not as separate messages.
    const auto snapshot = SignInAfterOfflineFight(std::chrono::hours(12));
    EXPECT_EQ(snapshot.DailyCombatQuests.value().at(0).AmountContributed, 2);
    EXPECT_EQ(snapshot.CombatContributors, std::vector<std::string>{"Ada"});
    EXPECT_EQ(snapshot.AccumulatedCredits, 10);
    EXPECT_EQ(snapshot.ClanCredits, pool + 10);
    Clock::Step(0.01);
    EXPECT_EQ(told, 4) << "two members are here, and heard of two kills";
}

TEST_F(ClanQuestsTest, CountNoKillsFromThePreviousDay)
{
    const auto snapshot = SignInAfterOfflineFight(std::chrono::seconds(1));
    EXPECT_GT(snapshot.CombatOfflineProgress.value().MonsterKillsByTaskId.At(0), 2);
    EXPECT_LE(snapshot.DailyCombatQuests.value().at(0).AmountContributed, 1)
        << "in the second since midnight";
}
