/*
 * Checks hit chances, maximum hits, equipment bonuses, attack intervals and combat levels for one
 * player against one monster. SetUp loads fresh game data and edits it in place; the tests then
 * change items, settings, player or monster step by step, so later expectations in a test build on
 * earlier changes. Odds are computed from this state and rolled afterwards, either with scripted
 * numbers that fix each draw or with a seeded generator for statistics.
 */
#include "data/combat/CombatCalc.h"

#include <gtest/gtest.h>

#include <deque>

#include "base/Random.h"
#include "data/combat/NPCCombatCalc.h"
#include "data/combat/PlayerCombatCalc.h"
#include "data/items/ItemDatabase.h"
#include "data/player/PotionDataDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "server/SampleData.h"
#include "tests/SampleItems.h"
#include "tests/data/TestPlayer.h"

using enum AttackStyle;
using namespace SampleItems;

namespace
{
/// Returns the given numbers instead of random ones. Throws after the last number.
struct FixedRandom : Random {
    // One queue for each kind of draw. Leftover numbers go unnoticed, but a draw too many throws,
    // which lets a test show that a step was skipped.
    std::deque<double> Fractions;
    std::deque<int> Integers;

    explicit FixedRandom(std::deque<double> fractions, std::deque<int> integers = {})
        : Fractions(std::move(fractions)), Integers(std::move(integers))
    {
    }
    int Next(int min, int max) override
    {
        // A number outside the range is still returned, because EXPECT records the failure without
        // stopping. max itself is excluded.
        const int number = TakeFirst(Integers);
        EXPECT_GE(number, min);
        EXPECT_LT(number, max);
        return number;
    }
    double NextDouble() override { return TakeFirst(Fractions); }

private:
    template<class T>
    static T TakeFirst(std::deque<T> &from)
    {
        const T first = from.at(0);
        from.pop_front();
        return first;
    }
};

class CombatCalcTest : public testing::Test
{
protected:
    void SetUp() override
    {
        // Loading has to come first, because it replaces the game data that the following lines
        // change.
        SampleData::Load();
        SetWeaknessPercentages(10, 10);
        GetEditableItem(Greatsword).AccuracyBonus = 35;
        GetEditableItem(Greatsword).StrengthBonus = 40;
        GetEditableItem(Helm) = {.ItemId = Helm, .EquipmentSlot = EquipmentSlot::Head, .DefenceBonus = 30};
        player.Equipped = {Greatsword, Helm};
    }

    static void SetWeaknessPercentages(int defenceReduction, int damageBoost)
    {
        // Edits a copy and installs it as a whole, which also resets the client settings to their
        // defaults.
        auto settings = SettingsDatabase::SharedSettings();
        settings.CombatNpcWeaknessDefenceReductionPct = defenceReduction;
        settings.CombatNpcWeaknessDamageBoostPct = damageBoost;
        SettingsDatabase::Initialize(settings, ClientSettings());
    }
    /// Returns an item that the test can change. Each test loads its own game data.
    static Item &GetEditableItem(int itemId) { return const_cast<Item &>(ItemDatabase::GetItem(itemId)); }

    CombatCalcTest()
    {
        player.Levels = {
            {Skill::Rigour, 50}, {Skill::Strength, 50}, {Skill::Defence, 40}, {Skill::Magic, 50}};
    }

    TestPlayer player;
    JobTask monster{.TaskId = 7,
                    .Name = "sparring_partner",
                    .EnemyRigourLevel = 30,
                    .EnemyStrengthLevel = 35,
                    .EnemyDefenceLevel = 25,
                    .EnemyStrengthBonus = 12,
                    .EnemyAccuracyBonus = 10,
                    .EnemyDefenceBonus = 15,
                    .UsedAttackStyle = Slash};
};
} // namespace

TEST_F(CombatCalcTest, MatchesTheReferenceFight)
{
    const auto player = CombatCalc::GetPlayerOdds(monster, Slash, this->player);
    EXPECT_EQ(player.AccuracyLimit, 79);
    EXPECT_EQ(player.DefenceLimit, 21);
    EXPECT_EQ(player.MaximumHit.Damage, 9);
    const auto npc = CombatCalc::GetNpcOdds(monster, None, this->player);
    EXPECT_EQ(npc.AccuracyLimit, 31);
    EXPECT_EQ(npc.DefenceLimit, 69);
    EXPECT_EQ(npc.MaximumHit.Damage, 5);

    // Each limit scales a fraction to a whole number: 0.30 × 79 gives 23 against 19 from 0.95 ×
    // 21, a hit. 0.25 × 79 gives 19 too, and a tie misses. The second generator has no integers,
    // so it would throw if a miss still drew damage.
    FixedRandom hit({0.30, 0.95}, {9}), tie({0.25, 0.95});
    EXPECT_EQ(player.Roll(hit), 9);
    EXPECT_EQ(player.Roll(tie), 0);

    Random random(1);
    constexpr int attacks = 200'000;
    const auto shareOfHits = [&](const AttackOdds &odds) {
        int hits = 0;
        for (int attack = 0; attack < attacks; ++attack)
            hits += odds.Roll(random) > 0;
        return 100.0 * hits / attacks;
    };
    // Of the 79 × 21 equally likely pairs, 231 have no attack number above the defence number,
    // which leaves 86.08 %. For the monster, 465 of 31 × 69 pairs hit, which is 21.74 %. The
    // standard deviation over 200,000 attacks is below 0.1, so 0.4 leaves enough room.
    EXPECT_NEAR(shareOfHits(player), 86.08, 0.4);
    EXPECT_NEAR(shareOfHits(npc), 21.74, 0.4);
}

TEST_F(CombatCalcTest, UsesTheSamePrecisionAsTheServer)
{
    using namespace PlayerCombatCalc;
    auto &sword = GetEditableItem(Greatsword);
    sword.AccuracyBonus = 100;
    sword.ExtraBoostAgainstWeakEnemiesPercentage = 15;
    // On paper this is 115. The floor shows that the computed value has to stay just below it.
    EXPECT_EQ(std::floor(GetPlayerAccuracyEquipmentBonus(monster, Slash, Slash, player)), 114);

    // Replaces the whole record, so the bonuses and boosts set before are gone.
    sword = {.ItemId = Greatsword, .EquipmentSlot = EquipmentSlot::RightHand, .Style = Slash};
    sword.AccuracyBonus = 2;
    monster.EnemyDefenceLevel = 42;
    monster.EnemyDefenceBonus = 36;
    SetWeaknessPercentages(7, 15);
    EXPECT_EQ(CombatCalc::GetPlayerOdds(monster, Slash, player).AccuracyLimit, 40) << "500 less 7 % is 465";

    sword.StrengthBonus = 152;
    // The sword slashes, so a weakness to Pound adds nothing. With the matching weakness, 20 ×
    // 1.15 would be 23 on paper, and the expected 22 keeps the rounding error that falls just
    // short of it.
    EXPECT_EQ(GetMaximumHit(monster, Pound, player).Damage, 20);
    EXPECT_EQ(GetMaximumHit(monster, Slash, player).Damage, 22);

    sword.ArcheryStrengthBonus = 55;
    player.ClanUpgrades = {UpgradeType::clan_upgrade_bullseye};
    // An archery attack starts from the archery bonus of 55, not from the strength bonus of 152.
    EXPECT_EQ(GetPlayerStrengthEquipmentBonus(monster, Archery, None, player), 60);
}

TEST_F(CombatCalcTest, BoostsWeaponsAgainstWeakMonsters)
{
    auto &sword = GetEditableItem(Greatsword);
    sword.AccuracyBonus = 100;
    sword.ExtraBoostAgainstWeakEnemiesPercentage = 20;
    sword.ExtraBoostPercentageAgainstQuestMonsters = 50;
    sword.WeaponMonsterWeakness = WeaponMonsterWeakness{30, {monster.Name}};
    // Reads monster and player anew at each call, so the changes below accumulate from one
    // expectation to the next.
    const auto bonus = [&](AttackStyle weakness) {
        return std::lround(
            PlayerCombatCalc::GetPlayerAccuracyEquipmentBonus(monster, Slash, weakness, player));
    };
    EXPECT_EQ(bonus(Stab), 100);
    // The 30 % against this monster by name do not count yet, because it is no boss.
    EXPECT_EQ(bonus(Slash), 120);
    // From here on the style passed as the weakness no longer matters.
    monster.AttackStyleWeakness = ApplyAll;
    EXPECT_EQ(bonus(Stab), 120);
    player.QuestMonsters = {monster.TaskId};
    EXPECT_EQ(bonus(Stab), 180);
    // For a boss the 30 % take the place of the 20 %: 100 × 1.3 × 1.5 = 195.
    monster.IsBoss = true;
    EXPECT_EQ(bonus(Slash), 195);
    monster.IsClanBoss = true; // has its own ids, so the quest does not apply
    EXPECT_EQ(bonus(Slash), 130);
    player.ClanUpgrades = {UpgradeType::clan_upgrade_clan_boss_boost}; // 10 % more
    player.Upgrades = {{UpgradeType::upgrade_bounty_hunter, 1}};       // 10 % more
    player.AssignedMonster = monster.Name;
    // The two boosts multiply: 130 × 1.1 × 1.1 = 157.3. Their sum would give 156.
    EXPECT_EQ(bonus(Slash), 157);
    player.Equipped = {};
    EXPECT_EQ(bonus(Slash), 0);
}

TEST_F(CombatCalcTest, AddsUpDamageBoosts)
{
    SetWeaknessPercentages(0, 50);
    GetEditableItem(Greatsword).StrengthBonus = 152; // a maximum hit of 20
    GetEditableItem(Helm).SkillBoost = SkillBoost{Skill::Strength, 10.9f};
    const auto maximum = [&] { return PlayerCombatCalc::GetMaximumHit(monster, Slash, player).Damage; };
    // The percentages are summed before they are applied: 20 × (1 + 0.5 + 0.1) = 32, where
    // multiplying would give 33. The next two steps reach 33.8 and 35.8 and lose their fractions.
    EXPECT_EQ(maximum(), 32);
    player.Potions = {PotionType::PurePower}; // 9 % more
    EXPECT_EQ(maximum(), 33);
    player.Upgrades = {{UpgradeType::upgrade_combat_quest_boost, 1}}; // 10 % more
    player.ClanQuestMonsters = {monster.TaskId};
    EXPECT_EQ(maximum(), 35);

    player.Potions = {PotionType::DarkMagic}; // 25 % more damage in 20 % of the hits
    GetEditableItem(Greatsword).Style = Magic;
    GetEditableItem(Greatsword).MagicStrengthBonus = 152;
    const auto odds = CombatCalc::GetPlayerOdds(monster, Slash, player);
    // The first integer decides on the surge, the second is the damage. At 20 %, a 19 surges and a
    // 20 does not. The weapon now uses magic, so neither the Slash weakness nor the strength boost
    // counts, and the maximum hits are 20 × 1.10 = 22 and 20 × 1.35 = 27.
    FixedRandom usual({0.9, 0}, {20, 22}), surge({0.9, 0}, {19, 27});
    EXPECT_EQ(odds.Roll(usual), 22);
    EXPECT_EQ(odds.Roll(surge), 27);
}

TEST_F(CombatCalcTest, HandlesExtremeBonuses)
{
    GetEditableItem(Greatsword).AccuracyBonus = monster.EnemyDefenceBonus = -64;
    monster.EnemyStrengthBonus = -1000;
    player.Equipped = {Greatsword};
    // Even the best attack draw against the lowest defence draw has to miss here, and without
    // drawing damage.
    FixedRandom miss({0.99, 0});
    EXPECT_EQ(CombatCalc::GetPlayerOdds(monster, Slash, player).Roll(miss), 0);
    // However weak the monster is, a damage of 1 must remain within the range of the draw.
    FixedRandom weakling({0.99, 0}, {1});
    EXPECT_EQ(CombatCalc::GetNpcOdds(monster, Slash, player).Roll(weakling), 1);

    player.Upgrades = {{UpgradeType::upgrade_combat_dodge, 3}}; // 10 % of the attacks
    // The dodge is drawn before the hit: 9 lies within the 10 %, and the empty fractions would
    // throw if the attack were still rolled.
    FixedRandom dodge({}, {9});
    EXPECT_EQ(CombatCalc::GetNpcOdds(monster, Slash, player).Roll(dodge), 0);
}

TEST_F(CombatCalcTest, RoundsAttackIntervalsUpToTenMilliseconds)
{
    // 2437 goes up to 2440. 2000 less 18 % has to stay 1640, although a tiny floating-point excess
    // would push it to 1650. A weapon without an interval gets 3000.
    const std::tuple<int, int, int> cases[] = {{2400, 0, 2400}, {2400, 10, 2160}, {2437, 0, 2440},
                                               {1001, 0, 1010}, {2000, 18, 1640}, {0, 0, 3000}};
    for (const auto &[weapon, swiftness, interval] : cases) {
        GetEditableItem(Greatsword).AttackInterval = weapon;
        const_cast<PotionData *>(PotionDataDatabase::PotionsByType.At(PotionType::Swiftness))
            ->EffectStrengthPercentage = swiftness;
        player.Potions = {PotionType::Swiftness};
        EXPECT_EQ(CombatCalc::GetPlayerAttackIntervalMS(player), interval) << weapon;
    }
}

TEST_F(CombatCalcTest, CombatLevelIncludesHealth)
{
    for (auto &[skill, level] : player.Levels)
        level = 1;
    player.Levels[Skill::Archery] = 1;
    player.Levels[Skill::Health] = 10;
    EXPECT_EQ(PlayerCombatCalc::CalculateCombatLevel(player), 9);
    // A monster has its health as points instead of a level. With the other levels at 1, the 500
    // points account for nearly the whole result.
    const JobTask ox{.EnemyRigourLevel = 1,
                     .EnemyStrengthLevel = 1,
                     .EnemyDefenceLevel = 1,
                     .EnemyArcheryLevel = 1,
                     .EnemyMagicLevel = 1,
                     .EnemyHealth = 500};
    EXPECT_EQ(NPCCombatCalc::CalculateCombatLevel(ox), 254);
}
