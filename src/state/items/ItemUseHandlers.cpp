#include "state/RegisterMessageHandlers.h"

#include "data/clan/ClanCreditRules.h"
#include "data/items/ItemUse.h"
#include "engine/AnalyticsManager.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "session/MessageHandlers.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using ItemDatabase::GetItem;

/// Handlers for the server's responses after the player has used items. Each handler checks all data before
/// it changes anything. Otherwise an invalid response could leave the inventory out of sync with the server.
namespace
{
/// Registers a handler for a response. All popups are closed first, even if the response is invalid.
template<class Response>
void AddPopupClosingHandler(void (*apply)(const Response &))
{
    MessageHandlers::Add(Response::Type, [apply](const Json &json) {
        Popups::CloseAll();
        apply(FromJson<Response>(json));
    });
}

void CheckAmount(int amount)
{
    if (amount <= 0)
        throw std::out_of_range("The server names an amount of " + std::to_string(amount));
}

/// Gives the player clan credits for an action. Throws if `credits` is empty, which means that the settings
/// contain no value for this action.
void EarnClanCredits(std::optional<int> credits, std::optional<double> toastSeconds)
{
    if (!credits && GuildManager::FindOurGuild())
        throw std::out_of_range("There are no clan credits for this");
    GuildManager::Instance().EarnCredits(credits.value_or(0), toastSeconds);
}

void OpenChests(int chestId, const std::vector<ItemStack> &loot)
{
    const auto &chest = GetItem(chestId);
    for (const auto &[itemId, amount] : loot) {
        GetItem(itemId);
        CheckAmount(amount);
    }
    Inventory().Apply(ItemUse::OpenChests(chest, loot));
}

void EarnCreditsForChests(int chestId, size_t chests)
{
    EarnClanCredits(ClanCreditRules::CreditsForChests(GetItem(chestId), std::int64_t(chests)), 15);
}

/// Removes an item that the player has sold to the game's shop, and adds the gold. The client calculates the
/// price, because the response does not contain it. The result can differ from the server's if a potion that
/// raises prices has just run out.
void OnSold(const SellItemMessage &sale)
{
    const auto &item = GetItem(sale.ItemId);
    CheckAmount(sale.ItemAmount);
    auto &player = PlayerData::Instance();
    player.Inventory.Apply(ItemUse::Sell(item, sale.ItemAmount));
    player.Enchantments.ClearIfNotOwned(item.ItemId);
}

void OnChestOpened(const ReceiveChestLootMessage &message)
{
    const ItemStack found{message.ItemId, message.ItemAmount};
    OpenChests(message.ChestItemId, {found});
    PlayerData::OnChestOpened(found);
    EarnCreditsForChests(message.ChestItemId, 1);
    AnalyticsManager::CreateAnalyticsEvent(AnalyticsEvent::treasure_chest_opened,
                                           GetItem(found.ItemId).GetLocalizedName(true));
}

void OnChestsOpened(const ReceiveMultipleChestLootMessage &message)
{
    std::vector<ItemStack> loot;
    for (const auto &[itemId, amount] : message.ReceivedLoot)
        loot.push_back({itemId, amount});
    OpenChests(message.ChestItemId, loot);
    if (loot.empty())
        return;
    PlayerData::OnChestsOpened(GetItem(message.ChestItemId), loot);
    EarnCreditsForChests(message.ChestItemId, loot.size());
    AnalyticsManager::CreateAnalyticsEvent(AnalyticsEvent::treasure_chest_opened_multiple,
                                           GetItem(message.ChestItemId).GetLocalizedName(true) + " (" +
                                               std::to_string(loot.size()) + ')');
}

void OnGemstonesBroken(const BreakGemstonesMessage &message)
{
    const auto &gemstone = GetItem(message.GemstoneItemId);
    CheckAmount(message.Amount);
    const auto gain = ItemUse::BreakGemstones(gemstone, message.Amount);
    PlayerData::Instance().Skills.AddExperience(gain.Skill, gain.Amount, true);
    Inventory().RemoveItem(gemstone, message.Amount);
    EarnClanCredits(ClanCreditRules::CreditsForRefining(ItemUse::FindTaskOfGemstone(gemstone)->WeaponType,
                                                        message.Amount),
                    {});
}
} // namespace

void RegisterItemUseHandlers()
{
    AddPopupClosingHandler(OnSold);
    AddPopupClosingHandler(OnChestOpened);
    AddPopupClosingHandler(OnChestsOpened);
    AddPopupClosingHandler(OnGemstonesBroken);
}
