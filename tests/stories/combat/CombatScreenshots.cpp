#include "data/skilling/TaskDatabase.h"
#include "screens/combat/BossDefeatedPopup.h"
#include "screens/combat/CombatContentPage.h"
#include "screens/combat/CombatLootPopup.h"
#include "screens/combat/CombatMessagePanel.h"
#include "screens/combat/LoginPopupCombatOfflineProgression.h"
#include "screens/combat/PvMStatsPopup.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "tests/Picture.h"
#include "tests/SampleItems.h"
#include "tests/stories/Screenshot.h"

using namespace SampleItems;

namespace
{
constexpr int Turkey = 0, BogWisp = 3, Griffin = 5, RawLeg = 113, Burger = 50, Pizza = 51, Haunch = 115,
              LeechAmulet = 25;

/// A player with food, weapons and high levels. The fights exist only on the client, and tests create each
/// hit.
class ClientFightStory : public Story
{
protected:
    void EnterPlay()
    {
        auto &ysolde = AddPlayer("Ysolde Farrow");
        for (const auto &[itemId, amount] : std::vector<ItemStack>{
                 {CookedFish, 218}, {Burger, 20}, {Pizza, 12}, {Haunch, 9}, {Stew, 3}, {Coal, 5}})
            ysolde.AddItem(itemId, amount);
        for (const int worn : {int(Bow), int(Arrow), int(Helm), int(Ring), LeechAmulet})
            ysolde.Equipment.PutOn(ItemDatabase::GetItem(worn));
        ysolde.Equipment.AmmunitionAmount = 462;
        for (const auto skill :
             {Skill::Health, Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Archery})
            ysolde.SetLevel(skill, 56);
        ysolde.Upgrades = {{UpgradeType::upgrade_automatic_eating, 0}};
        ysolde.Settings = {{PlayerToggleableSetting::AutoEat, true}};
        Play(ysolde);
    }
    static const JobTask &Monster(int taskId) { return TaskDatabase::GetTask(TaskType::Combat, taskId); }
    void Fight(int taskId)
    {
        // The fight exists only on the client, so these parts of the player's state differ from the server's.
        SkipSyncCheck("health");
        SkipSyncCheck("experience");
        SkipSyncCheck("fight");
        EnterPlay();
        Open(Content::Combat);
        FightManager::Instance().ImmediatelyBeginCombat(Monster(taskId));
        AdvanceTime(1.2);
    }
    static void PlayerHits(const PlayerHitsEnemyMessage &hit) { NetworkEvents::OnPlayerHitsEnemy(hit); }
    static void EnemyHits(int damage, AttackStyle next)
    {
        const int remainingHealth = PlayerData::Instance().CurrentHealth() - damage;
        NetworkEvents::OnEnemyHitsPlayer({.DamageInflicted = std::uint8_t(damage),
                                          .PlayerCurrentHealth = std::uint8_t(remainingHealth),
                                          .NextAttackStyle = std::uint8_t(next)});
    }
    void FillLootBag()
    {
        PlayerHits({.Damage = 3, .Loot = {{RawLeg, 38}}, .EnemyRespawnTimeMS = 200});
        PlayerHits({.Damage = 3, .Loot = {{Chest, 1}}, .EnemyRespawnTimeMS = 200});
        PlayerHits({.Damage = 0, .Loot = {{Gold, 1234}}, .EnemyRespawnTimeMS = 200});
        AdvanceTime(3);
    }
};
} // namespace

SCREENSHOT(ClientFightStory, CombatPage, CombatEnemyPanelEntry, CombatStyleSelection, CombatStyleEntry,
           CombatFoodUI, CombatFoodEntry)
{
    EnterPlay();
    Open(Content::Combat);
    ActivePage<CombatContentPage>().FindTile(Turkey)->button.click();
}

SCREENSHOT(ClientFightStory, CombatFightPageSolo, CombatPlayerPanelEntry, SkillsAndProtectionsPanel,
           CombatLootPanel, DamageSplat)
{
    Fight(Turkey);
    FillLootBag();
    PlayerHits({.Damage = 4, .Health = 6});
    EnemyHits(6, AttackStyle::Slash);
}

SCREENSHOT(ClientFightStory, CombatProtectionButton, CombatFightPageSolo)
{
    Fight(BogWisp);
    FillLootBag();
    EnemyHits(6, AttackStyle::Magic);
    PlayerHits({.Damage = 14, .Health = 18});
    PlayerHits({.Damage = 0, .Health = 18});
}

TEST_F(ClientFightStory, TheHitResultNeverOverlapsAnotherText)
{
    const auto &window = Window();
    Fight(BogWisp);
    EnemyHits(6, AttackStyle::Archery);
    AdvanceTime(2);
    EnemyHits(6, AttackStyle::Archery); // the player is only protected against magic
    for (int frame = 0; frame < 40; ++frame) {
        AdvanceTime(0.05);
        EXPECT_EQ(OverlappingTexts(window).join("; ").toStdString(), "") << "in frame " << frame;
    }
}

SCREENSHOT(ClientFightStory, CombatActiveStaticPopup)
{
    Fight(Griffin);
    Open(Content::HomePage);
}

SCREENSHOT(ClientFightStory, CombatLootPopup)
{
    Fight(Turkey);
    FillLootBag();
    ActivePage<CombatContentPage>().fight.loot.open.click();
}

SCREENSHOT(ClientFightStory, BossDefeatedPopup)
{
    EnterPlay();
    BossDefeatedPopup::Open(Monster(Griffin), ItemDatabase::GetItem(Chest), 1, "Ysolde Farrow");
}

SCREENSHOT(ClientFightStory, PvMStatsPopup, StatDisplay)
{
    EnterPlay();
    Popups::Open<PvMStatsPopup>(OrderedMap<PvmStatType, int>{{PvmStatType::Griffin, 12},
                                                             {PvmStatType::Kronos, 1},
                                                             {PvmStatType::MalignantSpider, 3},
                                                             {PvmStatType::ReckoningOfTheGods, 4}});
}

SCREENSHOT(ClientFightStory, LoginPopupCombatOfflineProgression)
{
    EnterPlay();
    auto data = *NetworkClient::SessionLoginData;
    data.OfflineHours = 5;
    data.CombatOfflineProgress = CombatOfflineProgressNetwork{
        .ReceivedLoot = {{RawLeg, 420}, {Gold, 12345}, {Chest, 1}},
        .ConsumedFood = {{CookedFish, 31}, {Burger, 2}},
        .ExperiencesReceived = {{std::uint8_t(Skill::Archery), 12400}, {std::uint8_t(Skill::Health), 3100}},
        .LevelsReceived = {{std::uint8_t(Skill::Archery), 2}},
        .MonsterKillsByTaskId = {{Turkey, 411}},
        .PlayerDied = true,
        .TimeOfDeathMilliseconds = 5'430'000};
    data.SkillingOfflineProgress = SkillingOfflineProgressNetwork{.ReceivedItemIds = {Ore},
                                                                  .ReceivedItemAmounts = {300},
                                                                  .ItemsLost = {Stew},
                                                                  .ItemsLostAmounts = {12},
                                                                  .OfflineProgressSkills = {Skill::Mining},
                                                                  .OfflineExperiences = {3300}};
    data.PetOfflineProgress = PetOfflineProgression{.Skill = Skill::Mining,
                                                    .ExperienceReceived = 3300,
                                                    .ItemsReceived = {{Ore, 300}},
                                                    .OldLevel = 1,
                                                    .NewLevel = 19};
    Popups::Open<LoginPopupCombatOfflineProgression>(data);
}

SCREENSHOT(ClientFightStory, CombatMessagePanel, CombatMessage)
{
    EnterPlay();
    auto &panel = Alone<CombatMessagePanel>();
    panel.AddMessage("You hit for 14", "muted");
    panel.AddMessage("Magic hit softened to 6", "success");
}

SCREENSHOT(ClientFightStory, CombatContentPage, UITaskCombat)
{
    EnterPlay();
    Open(Content::Combat);
}
