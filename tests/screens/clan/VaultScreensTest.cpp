/*
 * Tests the screens for the clan's vault, houses and upgrades. The fixture signs in Ann as the
 * leader and registers the popups that the tests open. Tests change the clan directly through
 * `Clan()` or pass server messages to `game.Receive`, then click in the screens. They check the
 * shown message or confirmation and what was sent, since a refused action must leave `game.sent`
 * empty. `Take` removes a sent message, so a later check sees only newer ones.
 */
#include <gtest/gtest.h>

#include "data/clan/HouseDatabase.h"
#include "data/player/UpgradeDatabase.h"
#include "engine/LocalizationManager.h"
#include "messages/ClanMessages.h"
#include "messages/ItemMessages.h"
#include "screens/clan/ClanPopups.h"
#include "screens/clan/GuildUpgradesUI.h"
#include "screens/clan/HouseInfoPopup.h"
#include "screens/clan/VaultItemInteractionPopup.h"
#include "screens/inventory/InventoryManagementPopup.h"
#include "screens/inventory/InventoryPopups.h"
#include "screens/items/ItemActions.h"
#include "screens/items/ItemPopups.h"
#include "screens/shop/ShopPopups.h"
#include "tests/SampleItems.h"
#include "tests/Texts.h"
#include "tests/state/SignedInPlayer.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/OpenPopup.h"

using namespace SampleItems;
using ItemDatabase::GetItem;
using LocalizationManager::GetLocalizedValue;

namespace
{
/// The player leads a clan with 50 planks and some gold in its vault.
class VaultScreensTest : public testing::Test
{
protected:
    VaultScreensTest()
    {
        UseEnglish();
        RegisterClanPopups(game.popups);
        RegisterInventoryPopups(game.popups);
        RegisterItemPopups(game.popups);
        RegisterShopPopups(game.popups);
        // Needs the clan from the snapshot, so it comes after `game` has signed in. The snapshot
        // itself sets no vault items.
        Clan().Vault.Setup({{Plank, 50}}, 5'000);
    }

    static LoginDataMessage InClan()
    {
        auto snapshot = Snapshot(SamplePlayer({{Ore, 30}}));
        snapshot.GuildName = "Gulls";
        snapshot.Members = {{"Ann", {.Rank = GuildRank::leader}}, {"Bo", {}}};
        return snapshot;
    }
    // Returns a reference to the clan in use, so changes take effect without a server message.
    static Guild &Clan() { return GuildManager::GetOurGuild(); }
    // Changes the rank silently, as no message arrives that could update or close an open popup.
    void BecomeMember() { Clan().AllMembers.At("Ann").Rank = GuildRank::member; }
    // Resets first, because gold can only be added here and the tests need an exact amount.
    void SetGold(std::int64_t gold)
    {
        game.player.Inventory.ResetGold();
        game.player.Inventory.AddGold(gold, false);
    }
    std::string ConfirmationText() const
    {
        auto &popup = *game.popups.GetPopup<ConfirmationPopup>();
        return popup.IsOpen() ? popup.question.Text() : "";
    }

    SignedInPlayer game{InClan()};
};
} // namespace

TEST_F(VaultScreensTest, RequestsTheVaultItemsOnlyOnce)
{
    game.clanVault.RequestItems();
    game.sent.Take<RequestGuildVaultMessage>();
    game.Receive(GuildVaultMessage{.Vault = {{Ore, 3}}});
    game.clanVault.RequestItems();
    EXPECT_TRUE(game.sent.IsEmpty());
    EXPECT_EQ(Clan().Vault.Items, (OrderedMap<int, int>{{Ore, 3}}));

    // Setting the clan again, even the same one, makes the loaded items outdated, so the next call
    // sends a request.
    game.clan.SetGuild(Clan());
    game.clanVault.RequestItems();
    game.sent.Take<RequestGuildVaultMessage>();
}

TEST_F(VaultScreensTest, LimitsWithdrawalsByThePlayersGold)
{
    auto &popup = *game.popups.GetPopup<VaultItemInteractionPopup>();
    // Leaves room for 10 gold below the limit of 2,000,000,000. The button for the maximum stops
    // there, although the vault has 50 planks.
    SetGold(1'999'999'990);
    VaultItemInteractionPopup::Open(GetItem(Plank));
    popup.amount.maximum.click();
    EXPECT_EQ(popup.amount.Amount(), 10);
    // Typed amounts are limited by the vault instead: a number too large for an `int` becomes 50,
    // while text and zero become 1. So 11 is accepted, although the button stops at 10.
    for (const auto &[typed, amount] : {std::pair("99999999999", 50), {"x", 1}, {"0", 1}, {"11", 11}}) {
        popup.amount.field.edit(typed);
        EXPECT_EQ(popup.amount.Amount(), amount) << typed;
    }
    popup.withdraw.click();
    EXPECT_EQ(game.sent.Take<WithdrawItemFromGuildMessage>().ItemAmount, 11);

    game.popups.CloseAllActivePopups();
    VaultItemInteractionPopup::Open(GetItem(Gold));
    // For gold itself the limit is strict: 1,999,999,990 + 11 is one too many, so a message
    // appears and nothing is sent.
    popup.amount.field.edit("11");
    popup.withdraw.click();
    EXPECT_EQ(game.Message(), GetLocalizedValue("max_item_amount_reached_from_withdraw"));
    EXPECT_TRUE(game.sent.IsEmpty());
    // At the limit not even a single coin can be withdrawn.
    SetGold(2'000'000'000);
    popup.amount.field.edit("1");
    popup.withdraw.click();
    EXPECT_TRUE(game.sent.IsEmpty());
}

TEST_F(VaultScreensTest, UpdatesTheAmountWhenAnotherMemberWithdraws)
{
    auto &popup = *game.popups.GetPopup<VaultItemInteractionPopup>();
    VaultItemInteractionPopup::Open(GetItem(Plank));
    popup.amount.field.edit("40");
    // 50 - 20 leaves 30, so the typed 40 is lowered. The next withdrawal empties the stack and the
    // popup closes.
    game.Receive(WithdrawItemFromGuildMessage{.Username = "Bo", .ItemId = Plank, .ItemAmount = 20});
    EXPECT_EQ(popup.amount.Amount(), 30);
    game.Receive(WithdrawItemFromGuildMessage{.Username = "Bo", .ItemId = Plank, .ItemAmount = 30});
    EXPECT_FALSE(popup.IsOpen());
}

TEST_F(VaultScreensTest, WithoutAccessConfirmsDepositsAndRejectsWithdrawals)
{
    BecomeMember();
    VaultItemInteractionPopup::Open(GetItem(Plank));
    EXPECT_EQ(game.Message(), GetLocalizedValue("no_vault_access"));
    // Members without access may still give items, but have to confirm it as they can't take them
    // back. Nothing is sent before the click on accept.
    ItemActions::SendToClan({GetItem(Ore), 30, {}});
    EXPECT_EQ(ConfirmationText(),
              GetLocalizedValue("send_to_clan_confirmation", "30", GetLocalizedValue("copper_ore")));
    EXPECT_TRUE(game.sent.IsEmpty());
    game.popups.GetPopup<ConfirmationPopup>()->accept.click();
    EXPECT_EQ(game.sent.Take<SendItemToGuildMessage>().ItemAmount, 30);
}

TEST_F(VaultScreensTest, DoesNotSortAfterThePermissionWasLost)
{
    auto &popup = Popups::Prepare<InventoryManagementPopup>();
    popup.SetupForClanVault();
    Clock::Step(1);
    game.Receive(AutoSortItemsMessage{.OrderedCategories = {ItemDatabase::GetItemCategory(GetItem(Plank))},
                                      .IsClanVault = true});
    EXPECT_TRUE(popup.IsOpen()) << "another member has sorted it";
    popup.sort.click();
    EXPECT_EQ(ConfirmationText(), GetLocalizedValue("auto_sort_confirmation"));
    // The rank is lost while the confirmation is open, so the permission must be checked again on
    // accepting, not just when the sort button is clicked.
    BecomeMember();
    game.popups.GetPopup<ConfirmationPopup>()->accept.click();
    EXPECT_TRUE(game.sent.IsEmpty());
    // Ann is the player, so being kicked must also close the vault's popup.
    game.Receive(GuildMemberKickedMessage{.PlayerName = "Ann"});
    Clock::Step(1);
    EXPECT_FALSE(popup.IsActive());
}

TEST_F(VaultScreensTest, FullVaultAcceptsOnlyItemsThatItContains)
{
    // Fills the vault with different items until no new kind fits. Ore is left out, while planks
    // are there from the start, which gives one item of each case.
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (itemId != Ore && int(Clan().Vault.Items.Size()) < Clan().GetMaxStorageCount())
            Clan().Vault.AddItem(*item, 1);
    ItemActions::SendToClan({GetItem(Ore), 1, {}});
    EXPECT_EQ(game.Message(), GetLocalizedValue("clan_vault_cant_fit_item"));
    EXPECT_TRUE(game.sent.IsEmpty());
    game.player.Inventory.AddItem(GetItem(Plank), 1, false);
    ItemActions::SendToClan({GetItem(Plank), 1, {}});
    game.sent.Take<SendItemToGuildMessage>();
}

TEST_F(VaultScreensTest, ShowsTheFirstMissingRequirementOfAHouse)
{
    auto &popup = *game.popups.GetPopup<HouseInfoPopup>();
    // Starts from closed popups and sets up the second house again, so each result reflects the
    // clan's current state. Below, each step meets one more requirement, and the next missing one
    // must be reported.
    const auto buyAndReadMessage = [&] {
        game.popups.CloseAllActivePopups();
        popup.Initialize(*HouseDatabase::GuildHouseList[1]);
        popup.purchase.click();
        return game.Message();
    };
    EXPECT_EQ(buyAndReadMessage(), "") << "the first house must be bought first";
    Clan().SetHouseId(0);
    BecomeMember();
    EXPECT_EQ(buyAndReadMessage(), GetLocalizedValue("only_guild_leaders_can_do_this"));
    // A deputy may buy houses too, so the check moves on to the items.
    Clan().AllMembers.At("Ann").Rank = GuildRank::deputy;
    EXPECT_EQ(buyAndReadMessage(), GetLocalizedValue("missing_items_for_guild_house_purchase"));
    Clan().Vault.SetupItems({{Plank, 200}, {BronzeBar, 100}});
    EXPECT_EQ(buyAndReadMessage(), GetLocalizedValue("missing_skills_for_guild_house_purchase"));
    for (const auto skill : {Skill::Carpentry, Skill::Smithing})
        Clan().SetExperience(skill, 1e6F);
    EXPECT_EQ(buyAndReadMessage(), GetLocalizedValue("missing_clan_credits_for_guild_house_purchase"));
    EXPECT_TRUE(game.sent.IsEmpty());
    // The last requirement. An empty message now means success, unlike in the first call, so the
    // sent request is checked as well.
    Clan().ClanCredits = 900;
    EXPECT_EQ(buyAndReadMessage(), "");
    game.sent.Take<PurchaseGuildHouseMessage>();
    EXPECT_EQ(Clan().HouseId, 0) << "changes only when the server has responded";
    // The first request is still unanswered, so another click must not send anything.
    EXPECT_EQ(buyAndReadMessage(), "");
    EXPECT_TRUE(game.sent.IsEmpty()) << "a second request would buy the next house";
}

TEST_F(VaultScreensTest, UpdatesUpgradesWithTheVaultAndGameMode)
{
    GuildUpgradesUI panel(nullptr);
    panel.SetActive(true);
    // The panel is read after a clock step, here and after each later change.
    Clock::Step(0.1);
    // Finds an entry by its position in `ClanUpgradeList`, so the panel must keep the order of
    // that list. The type must be in the list, or the index would be past the end.
    const auto entry = [&](UpgradeType type) -> ClanUpgradeEntry & {
        const auto &all = UpgradeDatabase::ClanUpgradeList;
        return panel.upgrades[size_t(std::ranges::find(all, type, &Upgrade::Type) - all.begin())];
    };
    game.sent.Take<RequestGuildVaultMessage>();
    entry(UpgradeType::clan_upgrade_easy_events).button.click();
    EXPECT_EQ(game.Message(), GetLocalizedValue("cooldown_purchases_required_for_easy_events"));

    auto &offer = entry(UpgradeType::clan_upgrade_an_offer_they_cant_refuse);
    ASSERT_EQ(offer.items.Size(), 1u); // costs 50 planks
    EXPECT_EQ(offer.items[0].mark.Icon(), "tick");
    // The vault has exactly the 50 planks needed, so losing one turns the tick into a cross.
    game.Receive(WithdrawItemFromGuildMessage{.Username = "Bo", .ItemId = Plank, .ItemAmount = 1});
    Clock::Step(0.1);
    EXPECT_EQ(offer.items[0].mark.Icon(), "cross");
    // The server's message alone marks the upgrade as bought, though the vault now has 49 planks.
    game.Receive(ClanUpgradePurchasedMessage{.Upgrade = UpgradeType::clan_upgrade_an_offer_they_cant_refuse});
    Clock::Step(0.1);
    EXPECT_FALSE(offer.button.IsVisible());
    EXPECT_TRUE(offer.purchased.IsVisible());

    const auto &groups = entry(UpgradeType::clan_upgrade_strength_in_numbers);
    EXPECT_TRUE(groups.button.IsVisible());
    game.player.GameMode = GameMode::Ironman;
    // The game mode is set directly on the player, so the panel has to be told to update.
    GuildManager::OnGuildDetailsChanged();
    Clock::Step(0.1);
    EXPECT_FALSE(groups.button.IsVisible() || groups.purchased.IsVisible());
    EXPECT_TRUE(groups.notForIronmen.IsVisible());
    EXPECT_FALSE(offer.notForIronmen.IsVisible()) << "the clan owns it";
}
