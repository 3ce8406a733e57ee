/*
 * Checks how the client follows a raid from server messages: preparation tasks, the shared vault,
 * fights, the citadel and the end of the raid. `Start` puts Ann and Bo into a raid of the
 * singleton `RaidManager`, and messages then change its running raid. `Member` reads the players
 * by position, with Ann at 0 and Bo at 1. Requests made by the local player Ann are read from
 * `game->sent`, and `TakeRequests` turns them into short text.
 */
#include "state/raids/RaidManager.h"
#include "tests/LogLines.h"
#include "tests/state/PlayerTest.h"

using enum RaidPhase;

namespace
{
constexpr int Might = 728, PaleGemstone = 225;

/// The local player Ann and Bo are in a raid.
class RaidManagerTest : public PlayerTest
{
protected:
    const RunningRaid &Start(RaidType type)
    {
        // An existing session is kept, so a test can start several raids in a row with the same
        // player.
        if (!game)
            SignIn();
        StartRaidMessage message{
            .RaidType = type,
            .Nodes = {InitialPreparation, Battle, SubsequentPreparation, Battle, Boss, End},
            .MeleeEnemies = 6,
            .ArcheryEnemies = 4};
        // This raid type has a shorter route with a single battle. The other raid goes through two
        // battles and a boss, which the fight test depends on.
        if (type == RaidType::GuardiansOfTheCitadel)
            message.Nodes = {InitialPreparation, Battle, End};
        Raid().StartRaid({{.Username = "Ann", .MaxHealth = 99}, {.Username = "Bo", .MaxHealth = 20}},
                         RaidsDatabases::TryGetRaidLevelInfoByRaidType(type), message);
        return *Raid().Running();
    }
    static RaidManager &Raid() { return RaidManager::Instance(); }
    // A raid must be running, because `Running()` is dereferenced. A missing position makes `at`
    // throw.
    static RaidPlayer &Member(size_t place) { return *Raid().Running()->Players.at(place); }
    template<AnyMessage Message>
    void Receive(const Message &message)
    {
        game->Receive(message);
    }
    void StartActivity(const std::string &username, TaskType type)
    {
        Receive(
            RaidPlayerStartedPrepActivityMessage{.Username = username, .TaskType = type, .TaskTimeMs = 4000});
    }
    /// The requests that the client has sent to start and end activities. For example, `start Smelting 1 end`
    /// means that it has started task 1 of smelting and ended it.
    std::string TakeRequests()
    {
        std::string requests;
        while (!game->sent.IsEmpty()) {
            const auto json = ParseJson(game->sent.TakeText());
            // End requests are parsed as start requests too. That does no harm, because for them
            // only the message number is used.
            const auto request = FromJson<RaidPlayerStartPrepActivityMessage>(json);
            requests += MessageCodec::ReadMessageNumber(json) == int(RaidPlayerEndPrepActivityMessage::Type)
                            ? "end "
                            : "start " + EnumName(request.TaskType) + ' ' +
                                  std::to_string(request.AdditionalTaskInfo) + ' ';
        }
        return requests;
    }
};
} // namespace

TEST_F(RaidManagerTest, AddsCompletedTasksToTheVault)
{
    const auto &raid = Start(RaidType::ReckoningOfTheGods);
    EXPECT_EQ(Member(0).MaxHealth, game->player.MaxHealth()) << "the client knows its own maximum better";
    EXPECT_EQ(raid.Vault.AmountOf(Coal), 100'000);
    StartActivity("Ann", TaskType::Mining);
    StartActivity("Bo", TaskType::Mining);
    EXPECT_EQ(raid.CountPlayersDoing(TaskType::Mining), 2);

    const auto mining = game->player.Skills.GetExperience(Skill::Mining);
    // The message names no player. The experience goes to the local player and the ore to the
    // shared vault.
    Receive(RaidPlayerCompletedTaskMessage{.TaskType = TaskType::Mining, .AmountToGive = 1});
    EXPECT_NEAR(game->player.Skills.GetExperience(Skill::Mining) - mining, 2.8, 1e-6);
    EXPECT_EQ(raid.Vault.AmountOf(Ore), 1);
    // The vault gets 9 bars and 1 plank as material for the spear that is made next.
    Receive(RaidAddLootToVaultMessage{.ItemId = BronzeBar, .Amount = 9, .PlayerId = 1});
    Receive(RaidAddLootToVaultMessage{.ItemId = Plank, .Amount = 1});

    const auto *spear = TaskDatabase::GetTaskByReward(TaskType::Smithing, Spear);
    // The type is Smelting, but the number belongs to a smithing task, and the costs of that task
    // are taken. One spear uses 4 bars and 1 plank, which leaves 5 bars and no plank.
    Receive(RaidPlayerCompletedTasWithCostsMessage{.TaskType = TaskType::Smelting,
                                                   .TaskId = std::uint8_t(spear->TaskId),
                                                   .AmountToGive = 1,
                                                   .AmountToTake = 1});
    EXPECT_EQ(raid.Vault.AmountOf(BronzeBar), 5);
    EXPECT_EQ(raid.Vault.AmountOf(Plank), 0);

    Receive(RaidPlayerEquippedItemMessage{.Username = "Ann", .ItemId = Pickaxe});
    // The spear takes the place of the pickaxe, which goes back to the vault.
    Receive(RaidPlayerEquippedItemMessage{.Username = "Ann", .ItemId = Spear});
    EXPECT_EQ(raid.Vault.AmountOf(Pickaxe), 1);
    EXPECT_EQ(raid.Vault.AmountOf(Spear), 0);
    EXPECT_EQ(Member(0).GetItemInSlot(EquipmentSlot::RightHand)->ItemId, Spear);
    Receive(RaidAddLootToVaultMessage{.ItemId = PaleGemstone, .Amount = 1});
    // Refining uses up the gemstone and changes the spear that Ann is wearing. Taking it off
    // therefore puts a refined spear into the vault, as its last entry.
    Receive(RaidPlayerRefinedWeaponMessage{
        .PlayerUsername = "Ann", .RefinedItemId = RefinedSpear, .GemstoneItemId = PaleGemstone});
    EXPECT_EQ(raid.Vault.AmountOf(PaleGemstone), 0);
    Receive(RaidPlayerUnequippedItemMessage{.Username = "Ann", .ItemId = RefinedSpear});
    EXPECT_EQ(raid.Vault.Items().back(), (ItemChange{RefinedSpear, 1}));

    Receive(RaidPlayerResourcesForTaskRanOutMessage{.Username = "Ann"});
    EXPECT_FALSE(Member(0).Activity);
    EXPECT_TRUE(Member(1).Activity) << "other players continue";
    Clock::Step(0.6); // Toasts appear one after another.
    EXPECT_EQ(std::ranges::count(Toasts(), GetLocalizedValue("raids_ran_out_of_ingredients")), 1);
}

TEST_F(RaidManagerTest, StoresTheChosenTask)
{
    Start(RaidType::ReckoningOfTheGods);
    auto &choice = Raid().TaskChoice;
    const auto ends = [&](const std::string &name) {
        Receive(RaidPlayerEndedPrepActivityMessage{.Username = name});
    };
    choice.Toggle({TaskType::Smelting, 1});
    StartActivity("Ann", TaskType::Smelting);
    choice.Toggle({TaskType::Smelting, 2});
    // Bo's start must not be taken for the answer to Ann's open request for task 2.
    StartActivity("Bo", TaskType::Foraging);
    EXPECT_EQ(TakeRequests(), "start Smelting 1 start Smelting 2 ");
    // Task 2 was refused, so the choice goes back to task 1. Toggling task 1 next must therefore
    // end it instead of starting it.
    Receive(RaidPlayerFailedToStartTaskMessage());
    EXPECT_EQ(game->Message(), GetLocalizedValue("couldnt_start_raid_prep_task"));
    choice.Toggle({TaskType::Smelting, 1});
    EXPECT_EQ(TakeRequests(), "end ") << "the first task was still running";
    ends("Ann");
    choice.Toggle({TaskType::Smelting, 1});
    EXPECT_EQ(TakeRequests(), "start Smelting 1 ");
    // This end belongs to the earlier run and arrives after the new start request. It must not
    // clear the new choice.
    ends("Ann");
    EXPECT_TRUE(choice.Current()) << "the request is still unanswered";
    StartActivity("Ann", TaskType::Smelting);
    // The start has now been answered, so running out of resources ends the current task and
    // clears the choice.
    Receive(RaidPlayerResourcesForTaskRanOutMessage{.Username = "Ann"});
    EXPECT_FALSE(choice.Current());

    Raid().ToggleActivity(TaskType::Mining);
    StartActivity("Ann", TaskType::Mining);
    Raid().ToggleActivity(TaskType::Mining);
    // An activity without a choice of tasks is requested with task 0, and a second toggle ends it.
    EXPECT_EQ(TakeRequests(), "start Mining 0 end ");
}

TEST_F(RaidManagerTest, ShowsWhyAnItemCannotBeUsed)
{
    Start(RaidType::ReckoningOfTheGods);
    // The popup is closed after each use, so an empty result means that this use showed no
    // message.
    const auto use = [this](int itemId) {
        Raid().UseVaultItem(GetItem(itemId));
        const auto message = game->Message();
        game->popups.CloseAllActivePopups();
        return message;
    };
    EXPECT_EQ(use(Arrow), GetLocalizedValue("raid_arrow_equip_usage_info"));
    EXPECT_EQ(use(RefinedSpear), "You need Rigour level 10 to equip this.");
    EXPECT_EQ(use(PaleGemstone), GetLocalizedValue("missing_level_requirements"));
    // None of the refused items may cause a request to the server.
    EXPECT_TRUE(game->sent.IsEmpty());
    EXPECT_EQ(use(Spear), "");
    EXPECT_EQ(game->sent.Take<InteractWithRaidVaultItemMessage>().ItemId, Spear);
    // Ore cannot be equipped or used, so it causes neither a message nor a request.
    EXPECT_EQ(use(Ore), "");
    EXPECT_TRUE(game->sent.IsEmpty());
}

TEST_F(RaidManagerTest, DelaysHitsWhilePlayersEat)
{
    const auto &raid = Start(RaidType::ReckoningOfTheGods);
    StartActivity("Ann", TaskType::Mining);
    Receive(RaidAddLootToVaultMessage{.ItemId = CookedFish, .Amount = 3});
    // The start of combat ends Ann's mining. Enemy 77 is unknown, so the list holds two enemies at
    // indexes 0 and 1.
    Receive(RaidPartyStartCombatMessage{.FirstBatchOfEnemyIds = {0, 77, 1}});
    EXPECT_FALSE(Member(0).Activity);
    ASSERT_EQ(raid.Enemies.size(), 2u) << "the unknown enemy is skipped";
    EXPECT_EQ(raid.Nodes.GetCurrentPhase(), Battle);

    const auto hit = [this](std::uint8_t enemy, std::uint8_t damage) {
        Receive(RaidPlayerAttackEnemyMessage{.PlayerUsername = "Ann", .EnemyIndex = enemy, .Damage = damage});
    };
    const auto health = game->player.Skills.GetExperience(Skill::Health);
    hit(1, 255);
    EXPECT_EQ(raid.EnemiesDefeated(), 1);
    // There is no enemy at index 9, but the damage still counts for Ann: 255 + 5 = 260.
    hit(9, 5);
    EXPECT_EQ(Member(0).DamageDealt, 260);
    EXPECT_GT(game->player.Skills.GetExperience(Skill::Health), health);

    // Ann eats a fish after her hit, while Bo does not eat. This shows whether one player's meal
    // delays the hit on the other.
    const auto attack = [this](std::uint8_t ann, std::uint8_t bo) {
        Receive(RaidEnemyAttackPlayersMessage{
            .DamagedPlayers = {{"Ann", {.Damage = ann, .FoodIdConsumed = CookedFish}},
                               {"Bo", {.Damage = bo}}}});
    };
    const int full = Member(0).MaxHealth;
    attack(6, 12);
    // The fish leaves the vault at once, although its healing comes later.
    EXPECT_EQ(raid.Vault.AmountOf(CookedFish), 2);
    EXPECT_EQ(Member(0).Health, full - 6);
    EXPECT_EQ(Member(1).Health, 20) << "the hit is applied after the other player has eaten";
    // After the meal, Ann has regained 4 health, from 6 below full to 2 below. Bo's delayed hit
    // takes him from 20 to 8.
    Clock::Step(0.7);
    EXPECT_EQ(Member(0).Health, full - 2);
    EXPECT_EQ(Member(1).Health, 8);

    Receive(RaidEnemyAttackPlayersMessage{
        .DamagedPlayers = {{"Bo", {.Damage = 5, .FoodIdConsumed = CookedFish}}}});
    // No time passes between the two messages, so the second one has to complete the meal first.
    // Bo goes from 8 to 3, heals to 7 and then drops to 1.
    Receive(RaidEnemyAttackPlayersMessage{.DamagedPlayers = {{"Bo", {.Damage = 6}}}});
    EXPECT_EQ(Member(1).Health, 1) << "the player heals before the next hit";

    Receive(StartRaidPhaseMessage{.Phase = SubsequentPreparation});
    EXPECT_EQ(raid.Nodes.GetCurrentPhase(), SubsequentPreparation);
    EXPECT_EQ(Member(1).DamageTakenCurrentNode, 0);
    // Ann's meal holds back Bo's hit again. The next start of combat must apply it before the new
    // battle begins.
    attack(1, 12);
    Receive(RaidPartyStartCombatMessage{.FirstBatchOfEnemyIds = {0}});
    // The total is 12 + 5 + 6 + 12. The last hit kills Bo, who had 1 health left, and he begins
    // the new battle with 10 of 20.
    EXPECT_EQ(Member(1).DamageTaken, 35) << "the remaining hits belong to the previous battle";
    EXPECT_EQ(Member(1).Health, 10) << "dead players begin with half of their health";
    EXPECT_EQ(raid.Nodes.GetEnemyOffensiveStatsBoostPercentage(raid.LevelInfo), 8);
    Receive(RaidPartyStartCombatMessage{.FirstBatchOfEnemyIds = {0}});
    // The raid has moved on to the boss node, where enemy 0 is a different monster than in the
    // battles.
    EXPECT_EQ(raid.Enemies.front().Task->Name, "hollow_regent");
}

TEST_F(RaidManagerTest, EndsOnceAndAddsTheReward)
{
    Start(RaidType::ReckoningOfTheGods);
    // Clears the recorded events at the moment the raid ends. An inventory update that came before
    // the end would be lost, so the text below proves the order. The subscription is kept in a
    // variable so that it lasts for the test.
    const auto ended = RaidManager::OnRaidEnded.Subscribe([&](const auto &) { TakeEvents(); });
    RecordEvents("updated", PlayerInventory::OnInventoryUpdated);
    // Gone is not in the raid, and that entry must not disturb Ann's reward.
    const RaidEndRunMessage reward{.Rewards = {{"Ann", {Ore, 3}}, {"Gone", {Tin, 1}}}};
    const auto before = game->player.GetItemAmount(Ore);
    Receive(reward);
    EXPECT_FALSE(Raid().IsInRaid());
    EXPECT_EQ(TakeEvents(), "updated") << "the reward is added after the end";
    Receive(reward);
    // The reward of 3 ore was received twice, once with a raid and once without.
    EXPECT_EQ(game->player.GetItemAmount(Ore), before + 6)
        << "the reward is added even without a running raid";

    Start(RaidType::GuardiansOfTheCitadel);
    Receive(RaidPartyDefeatedMessage());
    EXPECT_EQ(game->Message(), GetLocalizedValue("raid_party_defeated"));
    game->popups.CloseAllActivePopups();
    // No raid is running any more, so the second defeat shows no message.
    Receive(RaidPartyDefeatedMessage());
    EXPECT_EQ(game->Message(), "");

    Start(RaidType::ReckoningOfTheGods);
    // When the local player leaves, the raid ends for this client. When Bo leaves, in the citadel
    // test, he is just removed from the members.
    Receive(LeaveRaidLobbyMessage{.Username = "Ann"});
    EXPECT_FALSE(Raid().IsInRaid());
}

TEST_F(RaidManagerTest, AddsItemsToTheCitadelInsteadOfTheVault)
{
    const auto &raid = Start(RaidType::GuardiansOfTheCitadel);
    EXPECT_TRUE(Raid().ItemWillBeConsumed(GetItem(Plank)));
    // The item comes from Bo, whose position is 1. He gets points for it, and the vault stays
    // empty.
    Receive(RaidAddLootToVaultMessage{.ItemId = Might, .Amount = 1, .PlayerId = 1});
    const int alone = Member(1).PointContribution;
    EXPECT_GT(alone, 0);
    EXPECT_TRUE(raid.Vault.Items().empty());
    Receive(StartRaidPhaseMessage{.Phase = Battle});
    EXPECT_EQ(raid.Nodes.CurrentNodeIndex(), 1u) << "each message advances by one node";
    const int health = raid.Fortress->Health();
    Receive(RaidEnemyHitCitadelMessage());
    // One message stands for an attack by both groups of enemies, so two amounts are subtracted,
    // 18 in total.
    EXPECT_EQ(raid.Fortress->Health(), health - 6 - 12);
    // More kills are reported than the 4 archery enemies that exist. The number left stops at 0.
    Receive(RaidCitadelHitEnemyMessage{.EnemyType = RaidCitadelEnemyType::Archery, .EnemiesKilled = 9});
    EXPECT_EQ(raid.Fortress->EnemiesLeft(RaidCitadelEnemyType::Archery), 0);

    Receive(LeaveRaidLobbyMessage{.Username = "Bo"});
    ASSERT_EQ(raid.Players.size(), 1u);
    // No player is given, so the delivery counts for position 0, which is Ann.
    Receive(RaidAddLootToVaultMessage{.ItemId = Might, .Amount = 1});
    EXPECT_GT(Member(0).PointContribution, alone) << "with fewer members, each delivery counts more";
}

/// Invalid messages must neither end the raid nor bring the vault out of sync with the server.
TEST_F(RaidManagerTest, IgnoresInvalidMessages)
{
    const LogLines log;
    SignIn();
    // Without level information no raid is started.
    Raid().StartRaid({}, nullptr, {});
    EXPECT_FALSE(Raid().IsInRaid());
    // The next two messages arrive while no raid is running and must have no effect.
    Receive(RaidAddLootToVaultMessage{.ItemId = Ore, .Amount = 1});
    Receive(RaidPartyStartCombatMessage{.FirstBatchOfEnemyIds = {0}});
    const auto &raid = Start(RaidType::ReckoningOfTheGods);
    // This is a copy of the items, so later changes to the vault show up in the comparison.
    const auto vault = raid.Vault.Items();
    Receive(RaidAddLootToVaultMessage{.ItemId = 9999, .Amount = 1});
    // Mining has no task 99, so no ore may reach the vault.
    Receive(RaidPlayerCompletedTaskMessage{.TaskType = TaskType::Mining, .TaskId = 99, .AmountToGive = 1});
    StartActivity("Nobody", TaskType::Mining);
    StartActivity("Ann", TaskType::Brewing);
    EXPECT_EQ(raid.Vault.Items(), vault);
    EXPECT_FALSE(Member(0).Activity);
    // A battle without enemies is accepted and leaves the enemy list empty.
    Receive(RaidPartyStartCombatMessage());
    EXPECT_TRUE(raid.Enemies.empty());
    Receive(RaidEnemyAttackPlayersMessage{
        .DamagedPlayers = {{"Nobody", {.Damage = 3, .FoodIdConsumed = Pickaxe}}, {"Bo", {.Damage = 3}}}});
    // Bo is hit at once, from 20 to 17. The meal of a player who is not in the raid does not delay
    // the hit.
    EXPECT_EQ(Member(1).Health, 17);
    EXPECT_FALSE(raid.Vault.HasItem(Pickaxe, 1)) << "the food is still removed from the vault";
}
