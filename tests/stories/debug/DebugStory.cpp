#include "tests/stories/debug/DebugStory.h"
#include "server/clan/Clans.h"

#include <thread>

#include "data/player/UpgradeDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "engine/Preferences.h"
#include "screens/lobby/LobbyManager.h"
#include "server/combat/PvmStats.h"
#include "state/clan/GuildManager.h"
#include "state/pets/PetManager.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "ui/popups/HardPopup.h"

using namespace SampleItems;

namespace
{
const SyncCheck upgrades("upgrades", [](const Player &serverPlayer, PracticeServer &) {
    EXPECT_EQ(WriteRecord(UpgradeManager::Instance().UnlockedUpgrades), WriteRecord(serverPlayer.Upgrades));
});

PlayerData &LocalPlayer()
{
    return PlayerData::Instance();
}

/// Returns everything that the developer tools can change, as the client has it.
std::string DescribePlayer()
{
    std::ostringstream all;
    all << LocalPlayer().Inventory.Gold() << " gold";
    for (const auto &stack : LocalPlayer().Inventory.Slots().Stacks())
        all << ", " << (stack ? std::to_string(stack->ItemId) + " x " + std::to_string(stack->Amount) : "-");
    for (const auto *item : LocalPlayer().Equipment.GetEquippedItems())
        all << ", wears " << item->Name;
    for (const auto &[skill, experience] : SkillManager::GetStartingExperiences())
        all << ", " << EnumName(skill) << ' ' << LocalPlayer().Skills.GetExperience(skill) << " and "
            << PetManager::Instance().GetPetExperience(skill);
    return all.str() + ", " + WriteRecord(UpgradeManager::Instance().UnlockedUpgrades);
}

DebugItemEntry &Find(DebugItemsPanel &panel, const std::string &name)
{
    panel.search.Change(name);
    panel.find.click();
    return panel.items[0];
}
} // namespace

TEST_F(DebugStory, ChangesItemsOnClientAndServer)
{
    ann.AddItem(Ore, 3);
    ann.AddItem(Gold, 700);
    ann.Equipment.PutOn(ItemDatabase::GetItem(Spear));
    ann.Equipment.EquipAmmunition(ItemDatabase::GetItem(Arrow), 20);
    ann.Pets.Add(Skill::Mining, 5000);
    Play(ann);
    ASSERT_NO_FATAL_FAILURE(OpenTools());
    OpenTab(Items);
    auto &panel = Tools().items;

    Click(panel.search);
    Type("tin_ore\n");
    ASSERT_EQ(panel.items.Size(), 1);
    TakeScreenshot("debug-items-found");
    auto &tin = panel.items[0];
    Click(tin.amount.increase);
    Click(tin.amount.increase);
    Click(tin.add);
    EXPECT_EQ(LocalPlayer().Inventory.GetItemAmount(Tin), 2);

    Find(panel, "");
    EXPECT_GT(panel.items.Size(), 100);
    TakeScreenshot("debug-items-all");
    auto &ore = Find(panel, "copper_ore");
    ore.amount.field.Change("-2");
    ore.amount.field.Change("a few"); // not a number
    EXPECT_EQ(Press(ore.add), "");
    EXPECT_EQ(LocalPlayer().Inventory.GetItemAmount(Ore), 1);
    EXPECT_EQ(Press(ore.add), ""); // removes the last one
    EXPECT_FALSE(LocalPlayer().Inventory.ContainsItem(Ore));
    EXPECT_EQ(Press(ore.add), "");
    ore.amount.field.Change(std::to_string(std::numeric_limits<int>::max()));
    Press(ore.add);
    EXPECT_EQ(Press(ore.add), "Can't add item to inventory!");
    ExpectSynchronized();

    EXPECT_EQ(PressAndConfirm(panel.reset), "Inventory & gold reset.");
    EXPECT_EQ(LocalPlayer().Inventory.Gold(), 0);
    EXPECT_EQ(LocalPlayer().Inventory.GetTakenSlotCountCached(), 0);
    EXPECT_TRUE(LocalPlayer().Equipment.GetEquippedItems().empty());
    EXPECT_EQ(PetManager::Instance().GetPetExperience(Skill::Mining), 0);
    ExpectSynchronized();

    EXPECT_EQ(PressAndConfirm(panel.fillWithJunk), "Inventory filled with junk.");
    EXPECT_TRUE(LocalPlayer().Inventory.IsFull());
    EXPECT_EQ(LocalPlayer().Inventory.Gold(), 1);
    ExpectSynchronized();

    const auto before = DescribePlayer();
    StartGame();
    Play(ann);
    Synchronize();
    EXPECT_EQ(DescribePlayer(), before);
}

TEST_F(DebugStory, ChangesLevelsAndUpgradesOnClientAndServer)
{
    server->Console.Run("clan-join Ann Lanternkeepers leader");
    server->Clans.FindByPlayer(ann)->Guild.AddUnlockedUpgrade(UpgradeDatabase::ClanUpgradeList.at(0)->Type);
    ann.Upgrades = {{UpgradeType::upgrade_bank_space, 3}, {UpgradeType::upgrade_housing, 0}};
    Play(ann);
    ASSERT_NO_FATAL_FAILURE(OpenTools());

    OpenTab(Skills);
    for (DebugSkillEntry &entry : Tools().skills.skills) {
        entry.level.Set(entry.level.Value() + 41);
        entry.setLevel.click();
    }
    auto &rigour = Tools().skills.skills[0];
    for (const int wrong : {0, SettingsDatabase::SharedSettings().MaxSkillLevel + 1}) {
        rigour.level.Set(wrong);
        rigour.setLevel.click();
    }
    EXPECT_EQ(LocalPlayer().Skills.GetLevel(Skill::Mining), 42);
    EXPECT_GT(PetManager::Instance().GetPetExperience(Skill::Mining), 0);
    EXPECT_EQ(LocalPlayer().CurrentHealth(), LocalPlayer().MaxHealth());
    ExpectSynchronized();

    OpenTab(Upgrades);
    const int slots = PlayerInventory::GetUnlockedInventorySpace();
    auto &panel = Tools().upgrades;
    for (DebugUpgradesEntry &entry : panel.upgrades)
        if (entry.name.Text() == Text("upgrade_bank_space"))
            EXPECT_TRUE(Press(entry.reset).starts_with(Text("upgrade_bank_space") + " has been reset. "));
    EXPECT_LT(PlayerInventory::GetUnlockedInventorySpace(), slots);
    EXPECT_TRUE(UpgradeManager::Instance().IsUnlocked(UpgradeType::upgrade_housing));
    ExpectSynchronized();
    EXPECT_TRUE(Press(panel.resetAll).starts_with("All your upgrades have been reset."));
    EXPECT_EQ(GuildManager::GetOurGuild().GetUnlockedUpgradesCount(), 0);
    ExpectSynchronized();

    OpenTab(Account);
    Synchronize();
    auto &griffin = Tools().account.clanStats[0];
    griffin.count.Change("7");
    EXPECT_EQ(Press(griffin.apply), "");
    Synchronize();
    EXPECT_EQ(PvmStats::Of(*server->Clans.FindByPlayer(ann), server->Players).At(PvmStatType::Griffin), 7);

    const auto before = DescribePlayer();
    StartGame();
    Play(ann);
    Synchronize();
    EXPECT_EQ(DescribePlayer(), before);
}

TEST_F(DebugStory, ChangesAccountAndDeviceSettings)
{
    Play(ann);
    ASSERT_NO_FATAL_FAILURE(OpenTools());
    OpenTab(Account);
    Synchronize();
    auto &panel = Tools().account;
    ASSERT_GT(panel.playerStats.Size(), 0);
    auto &griffin = panel.playerStats[0];
    for (const auto *wrong : {"0", "1000001", "many"}) {
        griffin.count.Change(wrong);
        EXPECT_EQ(Press(griffin.apply), "Invalid value");
    }
    griffin.count.Change("1000000");
    Click(griffin.apply);
    Synchronize();
    EXPECT_EQ(ann.Kills.At(PvmStatType::Griffin), 1'000'000);

    EXPECT_EQ(panel.clanStats.Size(), 0) << "the player has no clan";

    Preferences::SetString("language", "German");
    EXPECT_EQ(Press(panel.resetLanguage), "Saved language reset");
    EXPECT_FALSE(Preferences::HasKey("language"));
    EXPECT_EQ(Press(panel.resetDeviceIds), "Known devices were reset.");
    EXPECT_EQ(Press(panel.resetClanBossModifiers), "Modifiers reset.");
    ASSERT_FALSE(Tools().IsOpen());

    ASSERT_NO_FATAL_FAILURE(OpenTools());
    OpenTab(Quests);
    EXPECT_EQ(Press(Tools().quests.regenerateDailies), "Dailies regenerated");
    EXPECT_EQ(Press(Tools().quests.resetRerolls), "Daily rerolls reset");

    OpenTab(Account);
    Preferences::SetInt("brightness", 30);
    EXPECT_EQ(Press(panel.resetPreferences), Text("debug_preferences_reset"));
    EXPECT_FALSE(Preferences::HasKey("brightness"));

    panel.offlineHours.Change("3");
    panel.simulateOfflineProgress.click();
    EXPECT_TRUE(WaitUntil([&] { return game->popups.PopupIsActive(HardPopup::LoginPopup); }));
}

TEST_F(DebugStory, AsksBeforeAGuestsOnlySignInIsDeleted)
{
    ann.IsVerified = false;
    Play(ann);
    ASSERT_NO_FATAL_FAILURE(OpenTools());
    OpenTab(Account);
    Preferences::SetString("anonymousLoginId", "key");
    Click(Tools().account.resetPreferences);
    Click(Popup<ConfirmationPopup>().decline);
    EXPECT_TRUE(Preferences::HasKey("anonymousLoginId"));
    EXPECT_EQ(PressAndConfirm(Tools().account.resetPreferences), Text("debug_preferences_reset"));
    EXPECT_FALSE(Preferences::HasKey("anonymousLoginId"));
}

TEST_F(DebugStory, ShowsOnlyTheLogBeforeSignIn)
{
    const auto openInTheLobby = [&] {
        Click(dynamic_cast<LobbyManager &>(game->stage.layers[0]).debugTools);
        AdvanceTime(0.5);
        EXPECT_EQ(Tools().tabs.GetTabCount(), 1);
        EXPECT_TRUE(Tools().logs.IsActive());
        EXPECT_FALSE(Tools().items.IsActive());
    };
    openInTheLobby();
    EXPECT_GT(Tools().logs.messages.Size(), 0);
    TakeScreenshot("debug-lobby");

    Play(ann);
    ASSERT_NO_FATAL_FAILURE(OpenTools());
    OpenTab(Items);
    EXPECT_GT(Tools().skills.skills.Size(), 0);
    Sidebar().OnLogoutPressed();
    ASSERT_TRUE(StepUntil([] { return Scenes::ActiveScene() == "MainMenu" && !Scenes::IsChanging(); }));
    game->popups.CloseAllActivePopups(); // closes the message with the reason for the disconnect
    openInTheLobby();
}

TEST_F(DebugStory, ShowsNewLogEntries)
{
    Play(ann);
    ASSERT_NO_FATAL_FAILURE(OpenTools());
    auto &panel = Tools().logs;
    const auto newest = [&] { return panel.messages[0].text.Text(); };
    const auto log = [](auto write) {
        write();
        AdvanceTime(0.1);
    };
    Press(panel.clear);
    EXPECT_EQ(panel.messages.Size(), 0);
    log([] { Log::Warning("It is <b>late</b>"); });
    EXPECT_EQ(newest(), "It is <b>late</b>");
    log([] { std::thread([] { Log::Error("Too late"); }).join(); });
    EXPECT_TRUE(newest().starts_with("Too late\nStack trace: ")) << newest();
    EXPECT_NE(newest().find("DebugStory.cpp:"), std::string::npos) << newest();
    log([] { Log::Guard([] { throw std::runtime_error("Lost"); }); });
    EXPECT_EQ(panel.messages[0].text.Color(), "danger");

    Click(panel.showErrors);
    EXPECT_EQ(panel.messages.Size(), 1) << "an exception is not logged as an error here";
    Click(panel.showWarnings);
    EXPECT_EQ(panel.messages.Size(), 1);
    Click(panel.showAll);
    EXPECT_EQ(panel.messages.Size(), 3);
    EXPECT_EQ(Press(panel.save), "Currently not functional.");
}
