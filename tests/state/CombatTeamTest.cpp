#include "state/combat/CombatTeam.h"

#include "tests/state/PlayerTest.h"

namespace
{
class CombatTeamTest : public PlayerTest
{
protected:
    CombatTeamTest() { SignIn(); }

    static const JobTask &Turkey() { return TaskDatabase::GetTask(TaskType::Combat, 0); }
    static std::string Names(const CombatTeam &team)
    {
        std::string names;
        for (const auto &member : team.Members())
            names += member->Username + std::to_string(member->MemberIndex) + ' ';
        return names;
    }
};
} // namespace

TEST_F(CombatTeamTest, NumbersMembersByIndex)
{
    CombatTeam team({{.Username = "Bo", .MemberIndex = 7}, {.Username = "Cid", .MemberIndex = 7}}, Turkey());
    EXPECT_EQ(team.GetLocalPlayerId(), 255);
    const auto ann = std::make_shared<CombatTeamPlayer>(CombatTeamPlayer{.Username = "Ann"});
    team.AddMember(ann);
    team.AddDamageDealt("Ann", 5);
    team.AddMember(ann);
    EXPECT_EQ(Names(team), "Bo0 Cid1 Ann2 ");
    EXPECT_EQ(team.StatisticsOf("Ann").DamageDealt, 5);
    EXPECT_EQ(team.GetLocalPlayerId(), 2);

    team.AddDamageDealt("Cid", 4);
    team.RemoveMember(team.Find("Cid"));
    EXPECT_EQ(Names(team), "Bo0 Ann1 ");
    EXPECT_EQ(team.StatisticsOf("Cid").DamageDealt, 0);
    EXPECT_FALSE(team.TryGetCombatTeamPlayer(2));

    team.AddDamageDealt("Bo", 3);
    team.RemoveDuringFight(team.Find("Bo"));
    EXPECT_TRUE(team.LocalPlayerIsTeamLeader());
    EXPECT_EQ(team.StatisticsOf("Bo").DamageDealt, 3);
}

TEST_F(CombatTeamTest, CreditsOnlyMembers)
{
    CombatTeam team({{.Username = "Ann"}, {.Username = "Bo"}}, Turkey());
    std::string events;
    const auto kills = team.OnPlayerReceivedKill.Subscribe([&](auto &name) { events += name + "! "; });
    const auto loot = team.OnPlayerReceivedLoot.Subscribe(
        [&](auto &name, auto &drop) { events += name + std::to_string(drop.Amount) + ' '; });

    team.AddLootedItem("Bo", GetItem(Arrow), 3);
    team.AddLootedItem("Bo", GetItem(Arrow), 4);
    team.AddLootedItem("Zoe", GetItem(Arrow), 9);
    team.AddDamageTaken("Zoe", 9);
    team.GiveKillCredit("Bo");
    team.GiveKillCredit();
    team.GiveKillCredit("Zoe");

    const auto &info = team.StatisticsOf("Bo");
    EXPECT_EQ(info.LootedItems.AmountOf(Arrow), 7);
    EXPECT_EQ(info.LootCredits, 2);
    EXPECT_EQ(info.Kills, 1);
    EXPECT_EQ(team.TotalKills, 2);
    EXPECT_EQ(events, "Bo3 Bo4 Bo! ! ");
}
