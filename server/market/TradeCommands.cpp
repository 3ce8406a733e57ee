#include "server/market/TradeCommands.h"

#include <algorithm>

#include "data/items/ItemDatabase.h"
#include "messages/MarketMessages.h"
#include "server/bots/Bots.h"
#include "server/console/Console.h"

using namespace Arguments;

namespace
{
SendItemToPlayerMessage CreateSendRequest(const Player &player, int itemId, int amount)
{
    return {.ItemId = itemId, .ItemAmount = amount, .UserReceivingItem = player.Username};
}

PurchasePlayerShopItemMessage CreatePurchaseRequest(const Player &player, int itemId, int amount)
{
    const auto listing = std::ranges::find(player.Shop, itemId, &ShopListingItem::ItemId);
    if (listing == player.Shop.end())
        throw std::invalid_argument(player.Username + " does not sell that");
    return {.ShopOwnerName = player.Username,
            .ItemAmount = amount,
            .ItemId = itemId,
            .ItemPrice = listing->Price};
}
} // namespace

void AddTradeCommands(Console &console, Bots &bots)
{
    const auto add = [&](const char *usage, const char *purpose, auto request) {
        console.Add("Market", {usage, purpose, [&, request](std::istream &arguments) {
                                   auto &bot = bots.Read(arguments);
                                   const auto &player = console.ReadAnyPlayer(arguments);
                                   const int itemId = ReadItem(arguments).ItemId;
                                   const int amount = ReadAmount(arguments);
                                   ReadEnd(arguments);
                                   return bot.Execute(request(player, itemId, amount));
                               }});
    };
    add("market-send BOT PLAYER ITEM [AMOUNT]", "sends items of the bot to a player", CreateSendRequest);
    add("market-shop BOT PLAYER ITEM [AMOUNT]", "buys an item in a player's shop", CreatePurchaseRequest);
}
