/*
 * Replays the messages of a fight with three members and checks what the game keeps from them:
 * health, statistics, loot, quest progress and the combat state. Signing in reads the sample
 * player, so the tests fill it before they call the fixture's Begin, which forms the group and
 * starts the fight. Most messages name a member by position in the team list, and these positions
 * shift when someone leaves, while statistics are looked up by name. Outgoing messages gather in
 * game->sent, where a test takes out the ones it expects before it checks that nothing else was
 * sent.
 */
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "tests/LogLines.h"
#include "tests/state/PlayerTest.h"

using enum CombatState;

namespace
{
// Unscoped, so that task ids and item ids convert implicitly to the integers in the messages.
enum { Turkey = 0, BogWisp = 3, Griffin = 5, DenKey = 267, RawLeg = 113, Burger = 50, FeastRing = 676 };

/// Bo is the group's leader. The local player Ann and Cid are members.
class GroupFightTest : public PlayerTest
{
protected:
    // Signs in, joins Bo's group, lets Cid join and starts the fight. The order of TeamMemberStats
    // sets the indices: Bo is 0, Ann 1 and Cid 2. It can be called again within a test, since each
    // call signs in anew.
    FightManager &Begin(int taskId = Turkey)
    {
        SignIn();
        game->Receive(ReceiveQuestsMessage());
        auto &fight = game->fight;
        fight.OnPageVisibilityChanged(true);
        game->Receive(InformNewMemberOfExistinGroupMembersMessage{.ExistingMembers = {{.Username = "Bo"}},
                                                                  .TaskId = taskId});
        game->Receive(InformExistingMembersOfNewGroupMemberMessage{.NewMember = {.Username = "Cid"}});
        // Can only be read after signing in. Ann starts with full health, whatever maximum the
        // sample player has.
        const int health = Player().MaxHealth();
        game->Receive(StartCombatMessage{
            .TaskId = taskId,
            .TeamMemberStats = {{{.Username = "Bo", .CurrentHealth = 30, .MaxHealth = 40},
                                 {.Username = "Ann", .CurrentHealth = health, .MaxHealth = health},
                                 {.Username = "Cid", .CurrentHealth = 20, .MaxHealth = 20}}}});
        EXPECT_EQ(State(), InGroupCombat);
        // Starting the fight sends the food settings. They are taken out here so that tests can
        // expect an empty list of sent messages.
        game->sent.Take<SetFoodSettingsGroupCombatMessage>();
        return fight;
    }
    /// The members' indices in the group.
    enum : std::uint8_t { Bo, Ann, Cid };
    static CombatState State() { return CombatStateManager::Instance().State(); }
    PlayerData &Player() { return game->player; }
    // The index must belong to a current member, because the result of FindFighter is dereferenced
    // unchecked. After a member has left, use the shifted index and not the enum.
    int HealthOf(std::uint8_t index) { return game->fight.FindFighter(index)->CurrentHealth; }
    const CombatTeam::GroupMemberInfoRaw &StatisticsOf(const std::string &name)
    {
        return game->fight.Group()->StatisticsOf(name);
    }
    // The default remaining health of 5 keeps the monster alive, so these hits don't count as
    // kills.
    void AttackMonster(std::uint8_t index, int damage, int remainingHealth = 5)
    {
        // The message holds the damage in one byte, so the helper only suits values up to 255; 256
        // would arrive as 0.
        game->Receive(PlayerHitsEnemyMessage{.Damage = std::uint8_t(damage),
                                             .Health = remainingHealth,
                                             .PlayerId = index,
                                             .UseAmmunition = true});
    }
    // The remaining health is passed separately and not derived from the damage, so callers must
    // keep both consistent: Bo starts with 30, and a hit of 7 leaves 23.
    void AttackMember(std::uint8_t index, int damage, int remainingHealth)
    {
        game->Receive(EnemyHitsPlayerMessage{.DamageInflicted = std::uint8_t(damage),
                                             .PlayerId = index,
                                             .PlayerCurrentHealth = std::uint8_t(remainingHealth)});
    }

    LogLines log;
};
} // namespace

TEST_F(GroupFightTest, CreditsHitsToTheAttackerAndLootToItsReceiver)
{
    sample.Equipment = {.ItemIds = {Bow, Arrow}, .AmmunitionAmount = 5};
    auto &fight = Begin();
    AttackMonster(Bo, 4);
    // Bo's hit also has UseAmmunition set, but it must not use up Ann's arrows or train her skill.
    EXPECT_EQ(Player().Equipment.GetAmmunitionAmount(), 5);
    EXPECT_EQ(Player().Skills.GetExperience(Skill::Archery), 0);
    AttackMonster(Ann, 3);
    EXPECT_EQ(Player().Equipment.GetAmmunitionAmount(), 4);
    // Ann's 3 damage gives 6 experience, which is 2 for each point.
    EXPECT_DOUBLE_EQ(Player().Skills.GetExperience(Skill::Archery), 6);
    EXPECT_EQ(fight.Statistics->PlayerDamageDealt, 3);

    // Three kills follow, by Bo, Ann and Cid. The attacker gets the kill and the damage, while the
    // loot goes to PlayerReceivingLootId, which can be another member.
    game->Receive(PlayerHitsEnemyMessage{
        .Damage = 2, .Loot = {{RawLeg, 2}}, .PlayerId = Bo, .PlayerReceivingLootId = Ann});
    game->Receive(PlayerHitsEnemyMessage{
        .Damage = 2, .Loot = {{RawLeg, 7}}, .PlayerId = Ann, .PlayerReceivingLootId = Cid});
    game->Receive(PlayerHitsEnemyMessage{.Damage = 2, .PlayerId = Cid});
    // Only the 2 from Bo's kill are Ann's. The 7 from her own kill went to Cid.
    EXPECT_EQ(fight.Loot.LootedItems().AmountOf(RawLeg), 2);
    // The fight's own statistics count just Ann's kill, while the loot tracker and the group count
    // all three.
    EXPECT_EQ(fight.Statistics->EnemiesKilled, 1);
    EXPECT_EQ(fight.Loot.TotalKills(), 3);
    EXPECT_EQ(fight.Group()->TotalKills, 3);
    // 4 from the first hit and 2 from the kill.
    EXPECT_EQ(StatisticsOf("Bo").DamageDealt, 6);
    EXPECT_EQ(StatisticsOf("Ann").Kills, 1);
    EXPECT_EQ(StatisticsOf("Cid").LootedItems.AmountOf(RawLeg), 7);

    AttackMonster(9, 4); // There is no such member.
    AttackMember(9, 4, 1);
    game->Receive(ItemSpecialEffectActivatedGroupMessage{.PlayerId = 9});
    EXPECT_EQ(fight.EnemyHealth(), 5);
    // Three messages used the unknown index 9, but only one line may be logged.
    EXPECT_EQ(log.Count("Couldn't get combat team player"), 1);
}

TEST_F(GroupFightTest, TracksTheHealthOfAllMembers)
{
    sample.AddItem(Burger, 3);
    auto &fight = Begin();
    AttackMember(Bo, 7, 23);
    EXPECT_EQ(HealthOf(Bo), 23);
    EXPECT_EQ(Player().CurrentHealth(), Player().MaxHealth());
    // With food in the message, PlayerCurrentHealth is the health after eating. Bo first drops
    // from 23 to 18 by the 5 damage and reaches 27 once the delayed healing is applied.
    game->Receive(EnemyHitsPlayerMessage{
        .DamageInflicted = 5, .FoodConsumedItemId = Burger, .PlayerId = Bo, .PlayerCurrentHealth = 27});
    EXPECT_EQ(HealthOf(Bo), 18);
    AttackMember(Ann, 4, Player().MaxHealth() - 4); // Finishes the hit on Bo and his healing first.
    EXPECT_EQ(HealthOf(Bo), 27);
    EXPECT_EQ(HealthOf(Ann), Player().CurrentHealth());
    // Bo ate his own food, so Ann's three burgers remain.
    EXPECT_EQ(Player().GetItemAmount(Burger), 3);

    const int healing = GetItem(Burger).HealthAppliedOnConsume;
    // The list also holds the id 99999 next to the ring, and the healing must still be raised.
    game->Receive(GroupMemberEquipmentChangeMessage{.MemberId = Bo, .EquippedItems = {FeastRing, 99999}});
    game->Receive(GroupCombatPlayerConsumeFoodMessage{.FoodConsumedItemId = Burger, .PlayerId = Bo});
    EXPECT_GT(HealthOf(Bo), 27 + healing) << "equipped items increase the healing";
    game->Receive(GroupCombatPlayerConsumeFoodMessage{.FoodConsumedItemId = Burger, .PlayerId = Ann});
    // Eating by the local player does use up her stock, from 3 to 2, and restores the 4 health she
    // had lost.
    EXPECT_EQ(Player().GetItemAmount(Burger), 2);
    EXPECT_EQ(HealthOf(Ann), Player().MaxHealth());

    game->Receive(GroupMemberStatsUpdatedMessage{.MemberId = Cid, .MemberHealth = 12, .MemberMaxHealth = 21});
    game->Receive(ItemSpecialEffectActivatedGroupMessage{
        .PlayerId = Cid,
        .AppliedEffects = {{.ItemId = 25, .EffectsAndPower = {{ItemEffectTriggerType::Lifesteal, 4}}}}});
    // The update sets Cid's health to 12, and the lifesteal effect adds 4.
    EXPECT_EQ(HealthOf(Cid), 16);

    // Cid's healing is delayed. Before it is applied, Bo leaves and Cid's index changes from 2 to 1.
    game->Receive(EnemyHitsPlayerMessage{
        .DamageInflicted = 2, .FoodConsumedItemId = Burger, .PlayerId = Cid, .PlayerCurrentHealth = 20});
    game->Receive(PlayerLeftGroupCombatMessage{.Username = "Bo"});
    // Ann moves up from index 1 to 0.
    EXPECT_EQ(fight.Group()->GetLocalPlayerId(), 0);
    // The pending healing has to follow Cid to his new index and still end at 20.
    EXPECT_EQ(HealthOf(1), 20);
    EXPECT_TRUE(game->chat.GetChannelEntry(ChannelId::combatteam));
    game->Receive(PlayerLeftGroupCombatMessage{.Username = "Cid"});
    // The team's chat channel goes away with the last other member, but the fight itself continues
    // for Ann alone.
    EXPECT_FALSE(game->chat.GetChannelEntry(ChannelId::combatteam));
    EXPECT_EQ(State(), InGroupCombat);
}

TEST_F(GroupFightTest, AppliesMessagesThatWereInFlightWhenThePlayerLeft)
{
    sample.AddItem(Burger, 5);
    sample.Equipment = {.ItemIds = {Bow, Arrow}, .AmmunitionAmount = 5};
    auto &fight = Begin();
    // The player leaves here, yet the messages below must still change her inventory and skills,
    // since the server has already counted them.
    fight.Loot.CollectAndLeave([&] { fight.EndCombat(true); });
    // Drops what leaving has sent, so that the later check covers only the late messages.
    game->sent.Clear();
    // The same messages arrive once for Bo and once for Ann. Only the second round may touch the
    // player's data.
    for (const std::uint8_t index : {Bo, Ann}) {
        AttackMonster(index, 3);
        game->Receive(EnemyHitsPlayerMessage{
            .DamageInflicted = 2, .FoodConsumedItemId = Burger, .PlayerId = index, .PlayerCurrentHealth = 7});
        game->Receive(GroupCombatPlayerConsumeFoodMessage{.FoodConsumedItemId = Burger, .PlayerId = index});
        game->Receive(PlayerHitsEnemyMessage{
            .Damage = 2, .Loot = {{RawLeg, 2}}, .PlayerId = Bo, .PlayerReceivingLootId = index});
    }
    EXPECT_EQ(Player().Equipment.GetAmmunitionAmount(), 4);
    EXPECT_DOUBLE_EQ(Player().Skills.GetExperience(Skill::Archery), 6);
    // Ann ate twice, once during the monster's hit and once by the separate message, which leaves
    // 3 of 5.
    EXPECT_EQ(Player().GetItemAmount(Burger), 3);
    // Bo makes the kill in both rounds, but Ann receives the loot only in the second.
    EXPECT_EQ(Player().GetItemAmount(RawLeg), 2);
    EXPECT_TRUE(game->sent.IsEmpty());

    // Indices change when a member leaves, also in a fight that the local player has already left.
    game->Receive(PlayerLeftGroupCombatMessage{.Username = "Bo"});
    AttackMonster(0, 3); // Index 0 is now the local player.
    // The arrow count falls from 4 to 3 only if the index was updated after Bo left.
    EXPECT_EQ(Player().Equipment.GetAmmunitionAmount(), 3);
}

TEST_F(GroupFightTest, DoesNotShowAGroupFightThatStartsAfterThePlayerHasLeft)
{
    sample.Equipment = {.ItemIds = {Bow, Arrow}, .AmmunitionAmount = 5};
    SignIn();
    game->Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining)});
    // No group was joined before this message, so the fight must not be shown, but its team list
    // still tells which index is Ann's.
    game->Receive(
        StartCombatMessage{.TaskId = Turkey, .TeamMemberStats = {{{.Username = "Bo"}, {.Username = "Ann"}}}});
    EXPECT_EQ(State(), NotInCombat);
    EXPECT_FALSE(game->tasks.ActiveTask) << "the server has ended the task for the fight";
    AttackMonster(Bo, 3);
    AttackMonster(Ann, 3);
    // Ann's hit used one arrow; Bo's used none.
    EXPECT_EQ(Player().Equipment.GetAmmunitionAmount(), 4);
}

TEST_F(GroupFightTest, CountsKillsOfAllMembersForQuests)
{
    constexpr int thornBoar = 2;
    Begin(thornBoar);
    // Sent after Begin, which itself delivers an empty quest message. The quest starts with 0 of 2
    // completions.
    game->Receive(ReceiveQuestsMessage{
        .WeeklyQuests = {{QuestType::QuestCombatKillBear, QuestState::InProgress, 0, 2}}});
    game->Receive(PlayerHitsEnemyMessage{.Damage = 2, .PlayerId = Bo});
    EXPECT_EQ(Player().Quests.Find(QuestPeriodType::Weekly)->Quests.front().Completions, 1);
}

TEST_F(GroupFightTest, NewLeaderCannotEndARunThatEndsAnyway)
{
    auto &fight = Begin(Griffin);
    game->Receive(EndBossRunMessage());
    game->Receive(PlayerLeftGroupCombatMessage{.Username = "Bo"});
    // An assertion, because the next check would prove nothing if Ann were not the leader: members
    // who don't lead can't end the run either.
    ASSERT_TRUE(fight.Group()->LocalPlayerIsTeamLeader());
    EXPECT_FALSE(fight.CanEndBossRun());
}

TEST_F(GroupFightTest, KeepsThePlayersKeyWhenTheLeaderUsedOne)
{
    sample.UsedBossKey = DenKey;
    Begin(Griffin);
    // Ann is not the leader here, so starting the boss fight must leave her remembered key as it
    // was.
    EXPECT_EQ(BossKeyManager::Instance().PreviouslyUsedKeyItemId, DenKey);
}

TEST_F(GroupFightTest, RevivesDeadMembersWithTheBoss)
{
    sample.AddItem(DenKey, 1);
    auto &fight = Begin(Griffin);
    const int full = Player().MaxHealth();
    AttackMember(Ann, full, 0);
    AttackMember(Bo, 50, 0);
    EXPECT_EQ(HealthOf(Ann), 0);
    EXPECT_TRUE(game->team.PlayerIsDead("Ann"));
    // Deaths of single members don't stop the fight.
    EXPECT_TRUE(fight.IsRunning());
    fight.Protection.OnAttackTypeSelected(AttackType::Magic);
    game->Receive(GroupMemberStatsUpdatedMessage{.MemberId = Bo, .MemberHealth = 30, .MemberMaxHealth = 41});
    EXPECT_EQ(HealthOf(Bo), 0) << "dead members are revived only after the kill";
    // Ann is dead when she selects the protection, so nothing may be sent.
    EXPECT_TRUE(game->sent.IsEmpty());
    EXPECT_FALSE(fight.CanEndBossRun()) << "Bo is the leader";

    std::string winner;
    const auto defeats = FightManager::OnBossDroppedLoot.Subscribe(
        [&](auto &, auto &, const std::string &name) { winner = name; });
    // Cid makes the kill, but the event names Ann, who receives the chest. The kill also revives
    // the dead members.
    game->Receive(PlayerHitsEnemyMessage{
        .Damage = 2, .Loot = {{Chest, 1}}, .PlayerId = Cid, .PlayerReceivingLootId = Ann});
    EXPECT_EQ(winner, "Ann");
    EXPECT_EQ(Player().GetItemAmount(Chest), 1);
    EXPECT_EQ(HealthOf(Ann), full);
    // The earlier update left Bo dead but did raise his maximum from 40 to 41, and he is revived
    // with that.
    EXPECT_EQ(HealthOf(Bo), 41);
}

TEST_F(GroupFightTest, EndsOnlyOnce)
{
    std::shared_ptr<CombatTeam> summary;
    int summaries = 0;
    const auto ends = FightManager::OnGroupFightOver.Subscribe([&](const auto &group) {
        summary = group;
        ++summaries;
    });
    auto &fight = Begin();
    AttackMonster(Bo, 4);
    fight.EndCombat(true);
    // When the player ends the fight herself, both messages are sent.
    game->sent.Take<LeaveCombatLobbyMessage>();
    game->sent.Take<EndCombatMessage>();
    // The summary shares ownership of the group, so its statistics can still be read after the
    // fight.
    EXPECT_EQ(summary->StatisticsOf("Bo").DamageDealt, 4);

    Begin();
    int deaths = 0;
    const auto deathEvents = PlayerData::OnDeath.Subscribe([&] { ++deaths; });
    AttackMember(Ann, 200, 0);
    // A hit that leaves no health is not the end of the fight. That comes with the server's
    // EndCombatMessage.
    EXPECT_EQ(State(), InGroupCombat);
    game->Receive(EndCombatMessage{.Reason = CombatEndReason::Death, .Username = "Ann"});
    EXPECT_EQ(game->Message(), GetLocalizedValue("team_death", "Ann"));
    EXPECT_EQ(State(), NotInCombat);
    EXPECT_EQ(deaths, 1);
    EXPECT_EQ(Player().CurrentHealth(), Player().MaxHealth());
    game->sent.Take<LeaveCombatLobbyMessage>();
    // The server ended this fight, so only the lobby is left and no EndCombatMessage is sent back.
    EXPECT_TRUE(game->sent.IsEmpty());

    Begin();
    game->Receive(ResponseKickCombatGroupMemberMessage{.MemberUsername = "Ann", .Success = true});
    EXPECT_EQ(State(), NotInCombat);
    // After a kick the loot is still collected, but no message about leaving follows.
    game->sent.Take<CollectAllLootMessage>();
    EXPECT_TRUE(game->sent.IsEmpty()) << "the server already knows";
    // One for each fight: left by the player, ended by death and ended by the kick.
    EXPECT_EQ(summaries, 3);

    // The player has no group, so these messages have no effect.
    game->Receive(StartCombatMessage{.TaskId = Turkey, .TeamMemberStats = {{{.Username = "Ann"}}}});
    game->Receive(PlayerLeftGroupCombatMessage{.Username = "Bo"});
    game->Receive(SendEmojiMessage());
    EXPECT_EQ(State(), NotInCombat);
}
