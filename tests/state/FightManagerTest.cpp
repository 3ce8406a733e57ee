#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "state/combat/AutoEatSettings.h"
#include "state/combat/OfflineCombat.h"
#include "tests/LogLines.h"
#include "tests/state/PlayerTest.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"

using enum CombatState;

namespace
{
constexpr int Turkey = 0, BogWisp = 3, Griffin = 5, DenKey = 267, RawLeg = 113, Burger = 50;

class FightManagerTest : public PlayerTest
{
protected:
    void SignInWithQuests()
    {
        SignIn();
        game->Receive(ReceiveQuestsMessage()); // Otherwise the first fight would request the quests.
    }
    /// Requests a fight while its page is visible. Signs in first if necessary.
    FightManager &Request(int taskId = Turkey)
    {
        if (!game)
            SignInWithQuests();
        auto &fight = game->fight;
        fight.OnPageVisibilityChanged(true);
        fight.Setup(Monster(taskId));
        EXPECT_TRUE(fight.SendCombatRequestToServer());
        EXPECT_EQ(game->sent.Take<StartCombatMessage>().TaskId, taskId);
        return fight;
    }
    FightManager &Begin(int taskId = Turkey)
    {
        auto &fight = Request(taskId);
        game->Receive(StartCombatMessage{.TaskId = taskId, .AttackStyleWeakness = AttackStyle::Archery});
        EXPECT_EQ(State(), InSoloCombat);
        return fight;
    }
    static const JobTask &Monster(int taskId) { return TaskDatabase::GetTask(TaskType::Combat, taskId); }
    static CombatState State() { return CombatStateManager::Instance().State(); }
    void Kill(std::vector<int> loot = {}, bool endsFight = false)
    {
        game->Receive(PlayerHitsEnemyMessage{
            .Damage = 3, .Loot = loot, .EnemyRespawnTimeMS = 5000, .EndCombat = endsFight});
    }
    ConfirmationPopup &Dialog() { return *game->popups.GetPopup<ConfirmationPopup>(); }
    PlayerData &Player() { return game->player; }

    LogLines log;
};
} // namespace

TEST_F(FightManagerTest, FollowsTheServerFromTheRequestToTheEnd)
{
    sample.AddItem(Arrow, 3);
    sample.Equipment = {.ItemIds = {Bow, Arrow}, .AmmunitionAmount = 2};
    auto &fight = Begin();
    EXPECT_EQ(fight.NpcAttackStyleWeakness(), AttackStyle::Archery);
    EXPECT_EQ(fight.EnemyHealth(), 10);

    game->Receive(PlayerHitsEnemyMessage{.Damage = 4, .Health = 6, .UseAmmunition = true});
    EXPECT_EQ(fight.EnemyHealth(), 6);
    EXPECT_EQ(Player().Equipment.GetAmmunitionAmount(), 1);
    EXPECT_DOUBLE_EQ(Player().Skills.GetExperience(Skill::Archery), 8);
    EXPECT_DOUBLE_EQ(Player().Skills.GetExperience(Skill::Defence), 8);

    Kill({RawLeg, 2});
    EXPECT_EQ(fight.EnemyHealth(), 10);
    EXPECT_DOUBLE_EQ(fight.RespawnTimer(), 5);
    EXPECT_EQ(fight.Loot.LootedItems().AmountOf(RawLeg), 2);
    EXPECT_EQ(fight.Loot.TotalKills(), 1);
    Clock::Step(5);
    EXPECT_EQ(fight.RespawnTimer(), 0);
    Kill();
    game->Receive(PlayerHitsEnemyMessage{.Health = 10}); // The monster has already respawned on the server.
    EXPECT_EQ(fight.RespawnTimer(), 0);

    fight.OnPageVisibilityChanged(false);
    EXPECT_EQ(State(), OutOfCombatViewSolo);
    fight.OnPageVisibilityChanged(true);
    fight.EndCombat(true);
    EXPECT_EQ(State(), NotInCombat);
    EXPECT_TRUE(fight.Loot.LootedItems().IsEmpty());
    game->sent.Take<EndCombatMessage>();
    fight.EndCombat(true);
    EXPECT_TRUE(game->sent.IsEmpty());
}

/// The end of the popup's text if 25 arrows do not fit into the inventory.
static std::string ListOfArrows()
{
    return "25 × Bronze arrow<br><br>" + GetLocalizedValue("minigame_rewards_wait");
}

TEST_F(FightManagerTest, ListsBossLootThatDoesNotFit)
{
    FillSample(1);
    Begin(Griffin);
    Kill({Bow, 1});
    Kill({Arrow, 25}, true);
    EXPECT_EQ(State(), NotInCombat);
    EXPECT_TRUE(Player().Inventory.ContainsItem(GetItem(Bow)));
    EXPECT_EQ(game->Message(), GetLocalizedValue("loot_left_behind", ListOfArrows()));
}

TEST_F(FightManagerTest, ListsLootThatDoesNotFitWhenAClanBossFightStarts)
{
    FillSample(0);
    Begin();
    Kill({Arrow, 25});
    game->Receive(StartClanBossFightMessage{.ParticipatingPlayers = {{{"Ann", 0, 40, 40}}},
                                            .BossType = ClanEventBossType::MalignantSpider,
                                            .PlayerAttackSpeedMs = 3000});
    EXPECT_TRUE(game->popups.GetPopup<GenericPopup>()->IsOpen());
    EXPECT_EQ(game->Message(), GetLocalizedValue("loot_left_behind", ListOfArrows()));
}

TEST_F(FightManagerTest, AppliesMessagesThatWereInFlightWhenThePlayerLeft)
{
    sample.AddItem(RawLeg, 4);
    auto &fight = Begin();
    game->AcknowledgeRequests();
    fight.Loot.CollectAndLeave([&] { fight.EndCombat(true); });
    game->sent.Take<CollectAllLootMessage>(); // Sent because the server may already hold more loot.
    game->sent.Take<EndCombatMessage>();
    Clock::Step(19); // A slower connection would have been closed.
    const auto kill = PlayerHitsEnemyMessage{.Damage = 4, .Loot = std::vector{int(RawLeg), 2}};
    game->Receive(kill);
    EXPECT_EQ(Player().Inventory.GetItemAmount(RawLeg), 6);
    EXPECT_TRUE(fight.Loot.LootedItems().IsEmpty());
    EXPECT_GT(Player().Skills.GetExperience(Skill::Health), 0);
    game->Receive(EnemyHitsPlayerMessage{.DamageInflicted = 2, .FoodConsumedItemId = RawLeg});
    EXPECT_EQ(Player().Inventory.GetItemAmount(RawLeg), 5);
    EXPECT_EQ(Player().CurrentHealth(), Player().MaxHealth()) << "the player is revived";
    game->Receive(EnemyHitsPlayerMessage{.DamageInflicted = 4, .PlayerCurrentHealth = 3});
    game->Receive(ItemSpecialEffectActivatedMessage{
        .AppliedEffects = {{.ItemId = 25, .EffectsAndPower = {{ItemEffectTriggerType::Lifesteal, 4}}}}});
    EXPECT_EQ(Player().CurrentHealth(), 7);

    EXPECT_TRUE(game->sent.IsEmpty());

    // In the next fight, the loot goes to the loot bag. So the number of raw legs in the inventory stays 5.
    game->AcknowledgeRequests();
    EXPECT_FALSE(Begin(2).Loot.AllFoundItems().AmountOf(RawLeg));
    game->Receive(kill);
    EXPECT_EQ(Player().Inventory.GetItemAmount(RawLeg), 5);
    fight.EndCombat(true); // Leaves the loot in the bag.
    game->Receive(kill);
    EXPECT_EQ(Player().Inventory.GetItemAmount(RawLeg), 5);
}

/// The server sends a hit before it processes that the player has eaten. The client must not lose the healing
/// that it has predicted.
TEST_F(FightManagerTest, KeepsPredictedHealingWhenAHitArrives)
{
    sample.AddItem(Burger, 1);
    Begin().EndCombat(true);
    const int full = Player().MaxHealth();
    Player().Eat(GetItem(Burger));
    const EnemyHitsPlayerMessage hit{.DamageInflicted = 1, .PlayerCurrentHealth = std::uint8_t(full - 1)};
    game->Receive(hit);
    EXPECT_EQ(Player().CurrentHealth(), full);
    game->AcknowledgeRequests();
    game->Receive(hit);
    EXPECT_EQ(Player().CurrentHealth(), full - 1);
}

TEST_F(FightManagerTest, AppliesAHitWithTheStyleThatTheServerUsed)
{
    auto &fight = Begin();
    auto &skills = Player().Skills;
    const auto attack = [&] { game->Receive(PlayerHitsEnemyMessage{.Damage = 4, .Health = 6}); };
    Player().SetCombatStyle(CombatStyle::Accurate);
    game->AcknowledgeRequests();
    Player().SetCombatStyle(CombatStyle::Aggressive);
    Player().SetCombatStyle(CombatStyle::Defensive);
    EXPECT_EQ(Player().GetCombatStyle(), CombatStyle::Defensive);
    attack(); // The server sent this hit before it processed the change of style.
    EXPECT_GT(skills.GetExperience(Skill::Rigour), 0);
    EXPECT_EQ(skills.GetExperience(Skill::Strength), 0);
    EXPECT_EQ(skills.GetExperience(Skill::Defence), 0);
    game->AcknowledgeRequests();
    attack();
    EXPECT_GT(skills.GetExperience(Skill::Defence), 0);

    Kill({RawLeg, 1});
    fight.Loot.LootAllItems();
    // The request of `LootAllItems` also collects loot that drops before the server processes it.
    Kill({RawLeg, 1});
    EXPECT_EQ(Player().GetItemAmount(RawLeg), 2);
    game->AcknowledgeRequests();
    Kill({RawLeg, 1});
    EXPECT_EQ(Player().GetItemAmount(RawLeg), 2);
    EXPECT_EQ(fight.Loot.LootedItems().AmountOf(RawLeg), 1);
}

TEST_F(FightManagerTest, IgnoresHitsBeforeAFightAndShowsAnyFightOfTheServer)
{
    auto &fight = Request();
    game->Receive(StartCombatMessage{.TaskId = 9999});
    game->Receive(PlayerHitsEnemyMessage{.Damage = 4, .Health = 6});
    game->Receive(EnemyHitsPlayerMessage{.DamageInflicted = 2});
    EXPECT_EQ(State(), InLobbySolo);
    EXPECT_EQ(Player().CurrentHealth(), Player().MaxHealth());
    EXPECT_EQ(Player().Skills.GetExperience(Skill::Rigour), 0);
    EXPECT_EQ(log.Count("unknown monster"), 1);
    EXPECT_TRUE(game->sent.IsEmpty());

    game->Receive(StartCombatMessage{.TaskId = BogWisp}); // Must be shown, because it runs on the server.
    EXPECT_EQ(State(), InSoloCombat);
    EXPECT_EQ(fight.Task()->TaskId, BogWisp);
}

TEST_F(FightManagerTest, SendsOneRequestAndAppliesACancelledFight)
{
    auto &fight = Request();
    Clock::Step(10);
    EXPECT_FALSE(fight.SendCombatRequestToServer()) << "the first request is still in flight";
    EXPECT_TRUE(game->popups.PopupIsActive(HardPopup::LoadingPopup));
    EXPECT_TRUE(game->sent.IsEmpty());

    game->Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining)});
    fight.ClearCombatLogic();
    game->sent.Take<EndCombatMessage>();
    EXPECT_TRUE(game->tasks.ActiveTask);
    game->Receive(StartCombatMessage{.TaskId = Turkey});
    Clock::Step(0.5);
    EXPECT_FALSE(game->popups.PopupIsActive(HardPopup::LoadingPopup));
    EXPECT_EQ(State(), NotInCombat);
    EXPECT_FALSE(game->tasks.ActiveTask) << "the fight has ended the task";
    game->Receive(PlayerHitsEnemyMessage{.Damage = 4, .Health = 6});
    EXPECT_GT(Player().Skills.GetExperience(Skill::Rigour), 0);
    Kill({RawLeg, 1});
    EXPECT_EQ(Player().GetItemAmount(RawLeg), 0) << "the loot was not collected";
    EXPECT_TRUE(game->sent.IsEmpty());
}

TEST_F(FightManagerTest, CanRequestAnotherMonsterWhileTheFirstRequestIsInFlight)
{
    auto &fight = Request();
    fight.ClearCombatLogic();
    game->sent.Take<EndCombatMessage>();
    Request(BogWisp);
    game->Receive(StartCombatMessage{.TaskId = Turkey});
    EXPECT_EQ(State(), InLobbySolo);
    game->Receive(ReceivePetsInfoMessage()); // The server has processed the cancellation of the first fight.
    game->Receive(StartCombatMessage{.TaskId = BogWisp});
    EXPECT_EQ(State(), InSoloCombat);
    EXPECT_EQ(fight.Task()->TaskId, BogWisp);
}

TEST_F(FightManagerTest, CancelsARequestEvenAfterAnError)
{
    auto &fight = Request();
    game->Receive(ErrorMessage{.Error = ErrorType::GenericFailure}); // May be about another request.
    fight.ClearCombatLogic();
    game->sent.Take<EndCombatMessage>();
    fight.ClearCombatLogic();
    EXPECT_TRUE(game->sent.IsEmpty());
}

TEST_F(FightManagerTest, RemovesFoodImmediatelyAndHealsAfterADelay)
{
    sample.AddItem(Burger, 3);
    Begin();
    const int full = Player().MaxHealth();
    game->Receive(EnemyHitsPlayerMessage{
        .DamageInflicted = 5, .FoodConsumedItemId = Burger, .PlayerCurrentHealth = std::uint8_t(full)});
    EXPECT_EQ(Player().GetItemAmount(Burger), 2);
    EXPECT_EQ(Player().CurrentHealth(), full - 5);
    Clock::Step(0.25);
    EXPECT_EQ(Player().CurrentHealth(), full);

    // The effects of the first hit are delayed. The second hit has to apply them first.
    game->Receive(EnemyHitsPlayerMessage{
        .DamageInflicted = 5, .FoodConsumedItemId = Burger, .PlayerCurrentHealth = std::uint8_t(full)});
    game->Receive(
        EnemyHitsPlayerMessage{.DamageInflicted = 1, .PlayerCurrentHealth = std::uint8_t(full - 1)});
    EXPECT_EQ(Player().CurrentHealth(), full - 1);

    game->Receive(EnemyHitsPlayerMessage{
        .DamageInflicted = 2, .FoodConsumedItemId = 99999, .PlayerCurrentHealth = std::uint8_t(full)});
    Clock::Step(0.25);
    EXPECT_EQ(Player().CurrentHealth(), full);
    EXPECT_EQ(log.Count("unknown item"), 1);

    // The burger has saved the player's life.
    game->Receive(EnemyHitsPlayerMessage{
        .DamageInflicted = std::uint8_t(full + 1), .FoodConsumedItemId = Burger, .PlayerCurrentHealth = 4});
    EXPECT_EQ(Player().CurrentHealth(), 1);
    Clock::Step(0.25);
    EXPECT_EQ(Player().CurrentHealth(), 4);
}

TEST_F(FightManagerTest, DeathEndsOnlyTheFightInWhichItHappened)
{
    auto &fight = Begin();
    game->Receive(EnemyHitsPlayerMessage{.DamageInflicted = 50});
    EXPECT_TRUE(fight.IsRunning());
    Clock::Step(0.25);
    EXPECT_FALSE(fight.IsRunning());
    EXPECT_EQ(Player().CurrentHealth(), Player().MaxHealth());
    PopupManager::Instance().Background()->click(); // Meant for the food button, must not close the message.
    Clock::Step(0.2);
    EXPECT_EQ(game->Message(), GetLocalizedValue("you_died"));

    Begin();
    game->Receive(EnemyHitsPlayerMessage{.DamageInflicted = 50});
    game->Receive(EndCombatMessage{.Reason = CombatEndReason::Death});
    Begin();
    Clock::Step(0.25);
    EXPECT_TRUE(fight.IsRunning());
    EXPECT_TRUE(game->sent.IsEmpty());
}

TEST_F(FightManagerTest, CountsAKillWithInvalidLoot)
{
    auto &fight = Begin();
    for (const auto &loot : std::vector<std::vector<int>>{{RawLeg}, {99999, 1}, {RawLeg, 0}, {}})
        Kill(loot);
    EXPECT_EQ(fight.Loot.TotalKills(), 4);
    EXPECT_TRUE(fight.Loot.LootedItems().IsEmpty());
    EXPECT_EQ(log.Count("loot cannot be read"), 4);
}

TEST_F(FightManagerTest, CollectsBossLootBeforeTheFightEnds)
{
    sample.AddItem(DenKey, 1);
    SignInWithQuests();
    auto &keys = game->bossKeys;
    EXPECT_TRUE(keys.IsLocked(Monster(Griffin)));
    keys.RequestKeyUse(Monster(Griffin));
    EXPECT_EQ(game->sent.Take<UseBossKeyMessage>().ItemId, DenKey);
    EXPECT_TRUE(keys.IsLocked(Monster(Griffin))); // The server may still reject the request.
    game->Receive(UseBossKeyMessage{.ItemId = DenKey});
    EXPECT_FALSE(keys.IsLocked(Monster(Griffin)));
    EXPECT_FALSE(Player().Inventory.ContainsItem(DenKey));

    auto &fight = Begin(Griffin);
    EXPECT_TRUE(keys.IsLocked(Monster(Griffin)));
    Player().SetCurrentHealth(1);
    Kill({Chest, 1}, true);
    EXPECT_FALSE(fight.IsRunning());
    EXPECT_EQ(State(), NotInCombat);
    EXPECT_EQ(Player().GetItemAmount(Chest), 1);
    EXPECT_EQ(Player().CurrentHealth(), Player().MaxHealth());
    game->sent.Take<CollectAllLootMessage>();
    EXPECT_TRUE(game->sent.IsEmpty());
}

TEST_F(FightManagerTest, WarnsThatLeavingABossFightCostsTheKey)
{
    sample.AddItem(DenKey, 1);
    SignInWithQuests();
    game->bossKeys.RequestKeyUse(Monster(Griffin));
    game->Receive(UseBossKeyMessage{.ItemId = DenKey});
    game->sent.Clear();
    auto &fight = Begin(Griffin);
    const auto ask = [&] {
        fight.LeaveWithLoot();
        return Dialog().question.Text();
    };
    EXPECT_EQ(ask(), GetLocalizedValue("leave_boss_fight_confirmation"));
    Kill();
    EXPECT_EQ(ask(), GetLocalizedValue("are_you_sure")) << "the server returns the key for the next fight";
    Clock::Step(5);
    Dialog().accept.click();
    EXPECT_EQ(Dialog().question.Text(), GetLocalizedValue("leave_boss_fight_confirmation"))
        << "the boss is back";
}

TEST_F(FightManagerTest, AsksOnceBeforeLeavingLootBehind)
{
    FillSample(1);
    auto &fight = Begin();
    Kill({Helm, 2});
    Kill({Shield, 1});
    fight.Loot.CollectAndLeave([&] { fight.EndCombat(true); });
    EXPECT_TRUE(game->sent.IsEmpty());
    EXPECT_EQ(Dialog().question.Text(), GetLocalizedValue("leave_combat_item_warning"));
    Dialog().accept.click();
    game->sent.Take<CollectAllLootMessage>();
    game->sent.Take<EndCombatMessage>();
    EXPECT_EQ(Player().GetItemAmount(Helm), 2);
    EXPECT_FALSE(Player().Inventory.ContainsItem(Shield));
    EXPECT_TRUE(game->sent.IsEmpty());
}

TEST_F(FightManagerTest, ConfirmationEndsOnlyTheFightItWasShownFor)
{
    FillSample(1);
    for (const int monster : {Turkey, Griffin}) { // Asks because of the loot, or because it is a boss.
        SCOPED_TRACE(monster);
        auto &fight = Begin(monster);
        Kill({Helm, 2});
        Kill({Shield, 1});
        fight.LeaveWithLoot();
        EXPECT_TRUE(Dialog().IsOpen());
        fight.EndCombat(false);
        Begin(BogWisp);
        Dialog().accept.click();
        EXPECT_TRUE(fight.IsRunning());
        EXPECT_TRUE(game->sent.IsEmpty());
        fight.EndCombat(true);
        game->sent.Clear();
        game->AcknowledgeRequests();
    }
}

TEST_F(FightManagerTest, EndsForANewTaskUnlessAFightWasRequestedLater)
{
    auto &fight = Begin();
    Kill({RawLeg, 1});
    Clock::Step(1);
    game->tasks.RequestTask(TaskType::Mining, 0, false);
    EXPECT_TRUE(game->sent.IsEmpty());
    Dialog().accept.click();
    game->sent.Take<StartTaskMessage>();
    game->Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining)});
    EXPECT_FALSE(fight.IsRunning());
    EXPECT_TRUE(game->sent.IsEmpty());

    game->tasks.RequestTask(TaskType::Mining, 0, false);
    game->sent.Take<StartTaskMessage>();
    Request();
    game->Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining)});
    game->Receive(StartCombatMessage{.TaskId = Turkey});
    EXPECT_TRUE(fight.IsRunning());
    EXPECT_FALSE(game->tasks.ActiveTask);

    fight.EndCombat(true);
    game->AcknowledgeRequests();
    game->sent.Clear();
    Request();
    game->Receive(ErrorMessage{.Error = ErrorType::GenericFailure});
    game->AcknowledgeRequests();
    game->tasks.RequestTask(TaskType::Mining, 0, false);
    game->Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining)});
    EXPECT_EQ(State(), NotInCombat) << "the player has left the lobby";

    game->sent.Clear();
    Request();
    game->tasks.RequestTask(TaskType::Mining, 0, false);
    Clock::Step(20);
    game->Receive(StartCombatMessage{.TaskId = Turkey});
    game->Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining)});
    EXPECT_FALSE(fight.IsRunning());
    EXPECT_TRUE(game->tasks.ActiveTask);
}

TEST_F(FightManagerTest, CollectsLootThatDropsAfterATaskWasRequested)
{
    auto &fight = Begin();
    game->tasks.RequestTask(TaskType::Mining, 0, false);
    game->sent.Take<StartTaskMessage>();
    Clock::Step(1);
    Kill({RawLeg, 2});
    game->Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining)});
    EXPECT_FALSE(fight.IsRunning());
    EXPECT_EQ(Player().GetItemAmount(RawLeg), 2);
    game->sent.Take<CollectAllLootMessage>();
}

TEST_F(FightManagerTest, SendsTheAutoEatThresholdOnlyIfItIsOn)
{
    const std::pair<std::vector<PlayerToggleableSetting>, int> cases[] = {
        {{}, 0}, {{PlayerToggleableSetting::AutoEat}, 37}, {{PlayerToggleableSetting::PickyEater}, 37}};
    for (const auto &[settings, percentage] : cases) {
        SignIn();
        AutoEatSettings::SetThreshold(37);
        for (const auto setting : settings)
            Player().ToggleableSettings.SetSetting(setting, true);
        EXPECT_EQ(AutoEatSettings::GetEatPercentage(), percentage);
        EXPECT_EQ(AutoEatSettings::Threshold(), 37);
    }
}

TEST_F(FightManagerTest, SavesTheThresholdForEachPlayer)
{
    SignIn();
    AutoEatSettings::SetThreshold(98);
    Player().ToggleableSettings.AutoEatPercentage = 7;
    // Another account on the same device does not use this player's threshold.
    const auto name = std::exchange(Player().Username, "Somebody else");
    EXPECT_EQ(AutoEatSettings::Threshold(), 7);
    Player().Username = name;
    EXPECT_EQ(AutoEatSettings::Threshold(), 98);
}

TEST_F(FightManagerTest, AppliesItemChangesOfAnOfflineFight)
{
    sample.AddItem(Burger, 3);
    sample.AddItem(DenKey, 2);
    sample.Equipment = {.ItemIds = {Bow, Arrow}, .AmmunitionAmount = 20};
    SignIn();
    EXPECT_TRUE(OfflineCombat::Apply({.ReceivedLoot = {{RawLeg, 4}, {99999, 1}, {Gold, 5}},
                                      .ConsumedFood = {{Burger, 2}},
                                      .MonsterKillsByTaskId = {{Griffin, 1}, {9999, 3}, {Turkey, 7}},
                                      .UsedAmmoAmount = 15})
                    .IsEmpty());
    EXPECT_EQ(Player().GetItemAmount(Burger), 1);
    EXPECT_EQ(Player().GetItemAmount(DenKey), 1);
    EXPECT_EQ(Player().GetItemAmount(RawLeg), 4);
    EXPECT_EQ(Player().Equipment.GetAmmunitionAmount(), 5);

    OfflineCombat::Resume({.TaskId = Griffin});
    OfflineCombat::Resume({.TaskId = 200});
    OfflineCombat::Resume({.TaskId = Turkey, .CombatEnded = true});
    EXPECT_EQ(State(), NotInCombat);
    OfflineCombat::Resume({.TaskId = Turkey});
    EXPECT_EQ(State(), OutOfCombatViewSolo);
    EXPECT_TRUE(game->sent.IsEmpty());
}

TEST_F(FightManagerTest, JudgesAHitByTheAttackTypeAnnouncedBeforeIt)
{
    auto &fight = Begin(BogWisp); // Begins with magic attacks.
    std::vector<bool> judged;
    const auto hits =
        CombatProtectionLogic::OnProtectionChecked.Subscribe([&](bool right) { judged.push_back(right); });
    const auto attack = [&](AttackStyle next) {
        game->Receive(
            EnemyHitsPlayerMessage{.PlayerCurrentHealth = 10, .NextAttackStyle = std::uint8_t(next)});
    };
    auto &protection = fight.Protection;
    EXPECT_EQ(protection.GetSelectedProtection(), AttackType::Magic);
    attack(AttackStyle::Slash);
    protection.OnAttackTypeSelected(AttackType::Magic);
    EXPECT_TRUE(game->sent.IsEmpty()) << "the attack type is already selected";
    attack(AttackStyle::Slash);
    protection.OnAttackTypeSelected(AttackType::Melee);
    EXPECT_EQ(game->sent.Take<SetAttackTypeDefenseMessage>().AttackType, AttackType::Melee);
    attack(AttackStyle::Magic);
    EXPECT_EQ(judged, (std::vector{true, false, true}));

    game->upgrades.HandleNewUnlock(UpgradeType::upgrade_kronos_protection, 1);
    attack(AttackStyle::Slash);
    attack(AttackStyle::Magic);
    EXPECT_EQ(judged, (std::vector{true, false, true, false, true}));
    EXPECT_EQ(protection.GetSelectedProtection(), AttackType::Magic);
    EXPECT_TRUE(game->sent.IsEmpty());
}
