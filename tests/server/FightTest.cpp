#include "server/combat/Fight.h"

#include <gtest/gtest.h>

#include "data/skilling/SkillManager.h"
#include "server/SampleData.h"
#include "tests/SampleItems.h"

using namespace SampleItems;

namespace
{
enum { Fish = CookedFish, Burger = 50, Pizza = 51, RawHaunch = 110, RoastedHaunch = 115, LeechAmulet = 25 };

class FightTest : public testing::Test
{
protected:
    FightTest()
    {
        SampleData::Load();
        player.SetLevel(Skill::Health, 50);
        player.Equipment = {{Arrow, Bow}, 2};
    }

    /// Runs the next attack, by the player or by the enemy. Returns the hit if it has the type `Hit`
    /// (`PlayerHit` or `EnemyHit`), otherwise `std::nullopt`.
    template<class Hit>
    std::optional<Hit> Next(Fight &fight)
    {
        const auto hit = fight.NextHit();
        if constexpr (std::same_as<Hit, EnemyHit>)
            return std::holds_alternative<EnemyAttack>(hit) ? std::optional(std::get<EnemyAttack>(hit).back())
                                                            : std::nullopt;
        else
            return std::holds_alternative<Hit>(hit) ? std::optional(std::get<Hit>(hit)) : std::nullopt;
    }
    template<class Hit>
    Hit First(Fight &fight)
    {
        for (;;)
            if (const auto hit = Next<Hit>(fight))
                return *hit;
    }
    Fight Begin()
    {
        Fight fight(monster, AttackStyle::None, random);
        fight.Join(player);
        return fight;
    }

    Random random{7};
    Player player = NewPlayer("Ann");
    /// This monster never hits, and dies from the first hit.
    JobTask monster{.EnemyAccuracyBonus = -64,
                    .EnemyArcheryDefenceBonus = -64,
                    .UsedAttackStyle = AttackStyle::Slash,
                    .EnemyAttackInterval = 2500,
                    .EnemyRespawnTime = 4000,
                    .EnemyHealth = 1};
};
} // namespace

TEST_F(FightTest, PausesAttacksUntilTheNextMonsterAppears)
{
    auto fight = Begin();
    EXPECT_EQ(fight.MillisecondsToNextHit(), 2500);
    EXPECT_TRUE(Next<EnemyHit>(fight));
    EXPECT_EQ(fight.MillisecondsToNextHit(), 100);
    const auto kill = Next<PlayerHit>(fight);
    EXPECT_TRUE(kill && kill->Kills());
    EXPECT_EQ(kill->RespawnTimeMS, 4000);
    EXPECT_EQ(fight.MillisecondsToNextHit(), 4000 + 2500);
}

TEST_F(FightTest, ShootsUntilTheArrowsAreUsedUp)
{
    auto fight = Begin();
    for (const bool usesAmmunition : {true, true, false})
        EXPECT_EQ(First<PlayerHit>(fight).UsesAmmunition, usesAmmunition);
    EXPECT_EQ(player.Equipment.AmmunitionAmount, 0);

    player.AddItem(Arrow, 1); // used-up ammunition still needs room in the inventory
    player.UnequipUsedUpAmmunition();
    EXPECT_EQ(player.Equipment.ItemIds, std::vector<int>{Bow});
}

TEST_F(FightTest, TheRightProtectionHalvesTheDamage)
{
    monster.EnableProtections = true;
    monster.EnemyRigourLevel = 1000;
    monster.EnemyMagicLevel = monster.EnemyStrengthLevel = 97; // maximum damage 11
    monster.EnemyMagicAccuracyBonus = 1000;
    monster.EnemyAccuracyBonus = 1000;
    for (const bool owner : {false, true}) {
        if (owner)
            player.Upgrades.Set(UpgradeType::upgrade_kronos_protection, 0);
        auto fight = Begin();
        std::map<AttackStyle, int> hardest;
        for (auto [style, blows] = std::pair(AttackStyle::Slash, 0); blows < 500; ++blows) {
            player.Health = 50;
            const auto hit = First<EnemyHit>(fight);
            hardest[style] = std::max(hardest[style], hit.Damage);
            style = hit.NextStyle;
        }
        EXPECT_EQ(hardest, (std::map<AttackStyle, int>{{AttackStyle::Slash, 5},
                                                       {AttackStyle::Magic, owner ? 5 : 11}}));
    }
}

TEST_F(FightTest, EatsTheRequestedOrAutomaticFood)
{
    using enum PlayerToggleableSetting;
    for (const int food : {int(Fish), int(Pizza), int(Burger)}) // they heal 4, 20 and 9
        player.AddItem(food, 5);
    player.AutoEatPercentage = 90;
    struct Case {
        int health, wanted;
        std::vector<PlayerToggleableSetting> settings;
        bool ownsUpgrades;
        int meal;
    };
    for (const auto &[health, wanted, settings, ownsUpgrades, meal] :
         {Case{20, 0, {}, true, 0}, Case{50, Burger, {}, false, Burger}, Case{20, Coal, {}, false, 0},
          Case{44, 0, {AutoEat}, true, Fish}, Case{45, 0, {AutoEat}, true, 0},
          Case{20, 0, {AutoEat}, false, 0}, Case{20, 0, {PickyEater}, true, Pizza},
          Case{42, 0, {PickyEater}, true, Fish}, Case{41, 0, {PickyEater}, true, Burger}}) {
        SCOPED_TRACE(testing::Message() << health << " health, wants " << wanted);
        player.Upgrades = {};
        if (ownsUpgrades)
            player.Upgrades = {{UpgradeType::upgrade_automatic_eating, 0},
                               {UpgradeType::upgrade_picky_eater, 0}};
        for (const auto setting : {AutoEat, PickyEater})
            player.Settings.Set(setting, std::ranges::count(settings, setting) > 0);
        player.Health = health;
        auto fight = Begin();
        fight.Find(player)->ChosenFood = wanted;
        const auto hit = First<EnemyHit>(fight);
        EXPECT_EQ(hit.FoodItemId, meal);
        const int healing = meal ? ItemDatabase::GetItem(meal).HealthAppliedOnConsume : 0;
        EXPECT_EQ(hit.Health, std::min(50, health + healing));
    }
}

TEST_F(FightTest, RequestedFoodPreventsADeath)
{
    monster.EnemyRigourLevel = monster.EnemyAccuracyBonus = 1000;
    monster.EnemyStrengthLevel = 97; // maximum damage 11
    monster.EnemyHealth = 100'000;
    auto fight = Begin();
    for (int meals = 0; meals < 20; ++meals) {
        player.AddItem(Pizza, 1); // heals 20
        player.Health = 1;
        fight.Find(player)->ChosenFood = Pizza;
        const auto hit = First<EnemyHit>(fight);
        ASSERT_EQ(hit.FoodItemId, Pizza);
        EXPECT_EQ(hit.Health, 21 - hit.Damage);
        EXPECT_EQ(player.CurrentHealth(), hit.Health);
        EXPECT_EQ(player.GetItemAmount(Pizza), 0);
    }
}

TEST_F(FightTest, DeadPlayersDoNotEatAndRecover)
{
    player.AddItem(Fish, 1); // does not heal enough
    player.Health = 1;
    monster.EnemyRigourLevel = monster.EnemyStrengthLevel = 1000;
    monster.EnemyAccuracyBonus = 1000;
    monster.EnemyHealth = 100'000;
    auto fight = Begin();
    fight.Find(player)->ChosenFood = Fish;
    auto hit = First<EnemyHit>(fight);
    while (!hit.Kills() && hit.Damage == 0)
        hit = First<EnemyHit>(fight);
    EXPECT_EQ(player.CurrentHealth(), 50);
    EXPECT_EQ(hit.Health, 0);
}

TEST_F(FightTest, AppliesLifeStealAndAutoCook)
{
    auto &effects = const_cast<Item &>(ItemDatabase::GetItem(LeechAmulet)).TriggerEffects;
    effects = {{ItemEffectTriggerType::Lifesteal, 100, 1.5f}};
    player.Equipment = {{Bow, LeechAmulet}};
    player.Upgrades = {{UpgradeType::upgrade_auto_cook_meat_combat, 0}};
    player.SetLevel(Skill::Cooking, 12);
    player.Health = 10;
    monster.Loot = {{.ItemId = RawHaunch, .ItemAmountMin = 3, .ItemAmountMax = 3, .Weight = 100}};
    auto fight = Begin();
    const auto kill = First<PlayerHit>(fight);
    ASSERT_EQ(kill.Effects.size(), 1u);
    EXPECT_EQ(kill.Effects[0].ItemId, LeechAmulet);
    EXPECT_EQ(kill.Effects[0].EffectsAndPower.At(ItemEffectTriggerType::Lifesteal), 2) << "of one damage";
    EXPECT_EQ(player.CurrentHealth(), 12);
    EXPECT_EQ(kill.Loot, (ItemChange{RoastedHaunch, 3}));
    EXPECT_EQ(player.Experiences.At(Skill::Cooking), SkillManager::GetExperienceForLevel(12) + 25);
}

TEST_F(FightTest, HitsSeveralLivingPlayersAtOnce)
{
    auto bo = NewPlayer("Bo"), cid = NewPlayer("Cid");
    monster.AmountOfTargetsToAttack = 2;
    monster.IsBoss = true;
    monster.EnemyHealth = 100'000;
    monster.EnemyRigourLevel = monster.EnemyStrengthLevel = monster.EnemyAccuracyBonus = 1000;
    auto fight = Begin();
    fight.Join(bo);
    fight.Join(cid);
    std::set<size_t> fallen;
    for (size_t living = 3; living > 0; living = 3 - fallen.size()) {
        EXPECT_FALSE(fight.IsLost());
        const auto attack = First<EnemyAttack>(fight);
        EXPECT_EQ(attack.size(), std::min<size_t>(2, living));
        for (const auto &hit : attack) {
            EXPECT_FALSE(fallen.contains(hit.FighterIndex));
            if (hit.Kills())
                fallen.insert(hit.FighterIndex);
        }
    }
    EXPECT_TRUE(fight.IsLost());
}

TEST_F(FightTest, RevivesDeadPlayersAfterABossKill)
{
    auto bo = NewPlayer("Bo");
    monster.IsBoss = true;
    monster.PvmStatType = PvmStatType::Griffin;
    monster.Loot = {{.ItemId = Ore, .ItemAmountMin = 1, .ItemAmountMax = 1, .Weight = 100}};
    auto fight = Begin();
    fight.Join(bo);
    fight.Fighters()[1].IsDead = true;
    fight.Fighters()[1].NextAttack = 1e9;
    const auto kill = First<PlayerHit>(fight);
    EXPECT_EQ(kill.LootReceiverIndex, 0u) << "the dead win nothing";
    EXPECT_FALSE(fight.Fighters()[1].IsDead);
    EXPECT_EQ(bo.Kills.At(PvmStatType::Griffin), 1);

    fight.Leave(player);
    EXPECT_EQ(fight.Fighters().front().Player, &bo);
}
