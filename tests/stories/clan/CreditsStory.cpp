#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "server/clan/Clans.h"
#include "session/NetworkClient.h"
#include "state/clan/GuildManager.h"
#include "tests/stories/combat/FightStory.h"

using namespace SampleItems;

namespace
{
enum { DenKey = 267, PaleGemstone = 225 };

using CreditsStory = FightStory;
} // namespace

TEST_F(CreditsStory, ChestsUpgradesAndBossesGiveClanCredits)
{
    // Makes the boss die quickly, and lets a clan upgrade always return the player's boss key.
    ChangeGameData([](Json &document) {
        for (auto &zone : document.at("Tasks").at("Combat").as_array())
            for (auto &monster : zone.at("Items").as_array())
                if (monster.at("Name").as_string() == "griffin")
                    monster.at("EnemyHealth") = 10;
        for (auto &upgrade : document.at("ClanUpgrades").at("Items").as_array())
            if (upgrade.at("Type").as_int64() == int(UpgradeType::clan_upgrade_yoink))
                upgrade.at("TierUnlocks") = JsonArray{100};
    });
    Ann().SetLevel(Skill::Crafting, 10);
    Ann().Upgrades = {{UpgradeType::upgrade_master_crafter, 0}};
    for (const auto &[itemId, amount] :
         std::initializer_list<ItemStack>{{Chest, 4}, {Spear, 1}, {PaleGemstone, 4}, {DenKey, 1}})
        Ann().AddItem(itemId, amount);
    server->Console.Run("clan-join Ann Lanternkeepers");
    server->Clans.Find("Lanternkeepers")->Guild.AddUnlockedUpgrade(UpgradeType::clan_upgrade_yoink);
    Play(Ann());
    const int pool = GuildManager::GetOurGuild().ClanCredits;
    int earned = 0;
    const auto expectCredits = [&](int credits) {
        Synchronize();
        game->popups.CloseAllActivePopups();
        EXPECT_EQ(Client().AccumulatedClanCredits(), earned += credits);
    };
    const auto sends = [&](const auto &request, int credits) {
        NetworkClient::SendData(request);
        expectCredits(credits);
    };
    sends(ActivateItemMessage{.ItemId = Chest, .Amount = 1}, 2);
    sends(ActivateItemMessage{.ItemId = Chest, .Amount = 3}, 6);
    sends(UpgradeWeaponMessage{.TaskId = 0, .SelectedWeaponItemId = Spear}, 2);
    sends(BreakGemstonesMessage{.GemstoneItemId = PaleGemstone, .Amount = 3}, 6);

    EnterLobby(Griffin);
    Click(Popup<ConfirmationPopup>().accept);
    ASSERT_TRUE(WaitUntil([] { return State() == CombatState::InLobbySolo; }));
    EXPECT_EQ(Held(DenKey), 1) << "the clan upgrade saves the key";
    AdvanceTime(60); // until the toasts have closed
    Begin();
    ASSERT_TRUE(FightsUntil([] { return !Fight().IsRunning(); }));
    expectCredits(3);

    Open(Content::Guild); // the page requests the clan's credits
    Synchronize();
    EXPECT_EQ(GuildManager::GetOurGuild().ClanCredits, pool + earned);
    ExpectSynchronized();
}
