#include "data/settings/SettingsDatabase.h"
#include "engine/Clock.h"
#include "state/market/OfflineSales.h"
#include "tests/state/PlayerTest.h"

namespace
{
class PlayerDataTest : public PlayerTest
{
};
} // namespace

TEST_F(PlayerDataTest, ProvidesThePlayerFactsWhileSignedIn)
{
    sample = SamplePlayer({{Ore, 30}, {Gold, 500}});
    sample.SetLevel(Skill::Mining, 12);
    sample.Equipment.ItemIds = {Pickaxe};
    sample.Upgrades.Add(UpgradeType::upgrade_toolbelt, 1);
    SignIn();
    const auto &facts = PlayerFacts::Local();
    EXPECT_EQ(facts.GetLevel(Skill::Mining), 12);
    EXPECT_EQ(facts.GetItemAmount(Ore), 30);
    EXPECT_EQ(facts.GetItemAmount(Gold), 500);
    EXPECT_TRUE(facts.ItemIsEquipped(Pickaxe, false));
    EXPECT_EQ(facts.GetOwnedTierCount(UpgradeType::upgrade_toolbelt), 2);
    EXPECT_EQ(PlayerData::Instance().Username, "Ann");
    EXPECT_TRUE(PlayerData::LoginDataInitialized);

    game.reset();
    EXPECT_EQ(PlayerFacts::Local().GetItemAmount(Ore), 0);
    EXPECT_FALSE(PlayerData::LoginDataInitialized);
    EXPECT_THROW(PlayerData::Instance(), std::logic_error);
}

TEST_F(PlayerDataTest, LoadsHealthFromTheLoginData)
{
    LoginDataMessage snapshot; // Everything except the health keeps its default.
    for (const auto &[sent, health] : {std::pair{0, 10}, {-3, 10}, {4, 4}, {15, 10}}) {
        snapshot.Health = sent;
        EXPECT_EQ(SignIn(snapshot).CurrentHealth(), health) << sent;
    }
}

TEST_F(PlayerDataTest, ReportsHealthAndDeath)
{
    auto &player = SignIn();
    RecordEvents("health", PlayerData::OnHealthChanged);
    RecordEvents("death", PlayerData::OnDeath);
    player.SetCurrentHealth(10);
    player.AddHealth(5);
    EXPECT_EQ(TakeEvents(), "");
    player.SetCurrentHealth(15);
    EXPECT_EQ(TakeEvents(), "health 10 10");
    player.ApplyDamage(12, false);
    EXPECT_EQ(TakeEvents(), "health -2 10, health 10 10");
    player.ApplyDamage(4, false);
    EXPECT_EQ(TakeEvents(), "health 6 10");
    player.ApplyDamage(6, true);
    EXPECT_EQ(TakeEvents(), "health 0 10, health 10 10, death");
}

TEST_F(PlayerDataTest, EarringsIncreaseTheHealingOfFood)
{
    const auto &roast = GetItem(116); // Heals 10 health.
    sample.AddItem(roast.ItemId, 3);
    sample.SetLevel(Skill::Health, 25);
    sample.Equipment.ItemIds = {Flaming(676)};
    auto &player = SignIn();
    player.SetCurrentHealth(1);
    player.Eat(roast);
    EXPECT_EQ(player.CurrentHealth(), 13);
    game->AcknowledgeRequests();
    player.Equipment.UnequipEverything();
    player.Eat(roast);
    EXPECT_EQ(player.CurrentHealth(), 23);
    player.Eat(roast);
    EXPECT_EQ(player.CurrentHealth(), 25);
}

TEST_F(PlayerDataTest, StoresACombatStyleForEachTypeOfWeapon)
{
    constexpr int staff = 171;
    auto snapshot = Snapshot(SamplePlayer({{Bow, 1}, {staff, 1}}));
    snapshot.CombatStyle = 2;
    snapshot.ArcheryCombatStyle = 1;
    snapshot.MagicCombatStyle = 3;
    auto &player = SignIn(snapshot);
    EXPECT_EQ(player.GetSkillForActiveCombatStyle(), "strength");
    player.Equipment.EquipItem(GetItem(Bow), 1);
    EXPECT_EQ(player.GetSkillForActiveCombatStyle(), "archery");
    player.Equipment.EquipItem(GetItem(staff), 1);
    EXPECT_EQ(player.GetSkillForActiveCombatStyle(), "mixed");
    player.SetCombatStyle(CombatStyle::Accurate);
    EXPECT_EQ(player.GetSkillForActiveCombatStyle(), "magic");
    EXPECT_EQ(player.ActiveCombatStyle, CombatStyle::Aggressive);
}

TEST_F(PlayerDataTest, TaxesEachOfflineSaleAndAddsThemByItem)
{
    auto settings = SettingsDatabase::SharedSettings();
    settings.PlayerShopTaxPercentage = 10;
    SettingsDatabase::Initialize(settings, SettingsDatabase::ClientSettings());
    const auto sales =
        OfflineSales::Summarize({{Ore, 3, 7}, {Tin, 3000, 1'000'000}, {Ore, 1, 1}, {Plank, 5, 0}});
    SampleData::Load();

    ASSERT_EQ(sales.size(), 3u);
    EXPECT_EQ(sales[0].Amount, 4);
    EXPECT_EQ(sales[0].Gold, 20);
    EXPECT_EQ(sales[0].Timestamp.GetKind(), DateTime::Kind::Local);
    EXPECT_EQ(sales[1].Gold, 2'700'000'000);
    EXPECT_EQ(sales[2].Gold, 1);
}

TEST_F(PlayerDataTest, ShowsOfflineSalesOneByOneAndAddsNoGold)
{
    auto snapshot = Snapshot(sample);
    snapshot.ItemsSoldOffline = {{Ore, 100, 20}, {Tin, 1, 40}};
    EXPECT_EQ(SignIn(snapshot).Inventory.Gold(), 0);
    Clock::Step(0.9);
    EXPECT_TRUE(Toasts().empty());
    Clock::Step(0.2);
    EXPECT_EQ(Toasts(), std::vector{GetLocalizedValue("received_gold_from_offline_sales", "1.9K", "100",
                                                      GetLocalizedValue("copper_ore"))});
    Clock::Step(0.5);
    EXPECT_EQ(Toasts().size(), 2u);
}
