#include "server/market/MarketBots.h"

#include <algorithm>

#include "base/NumericExtensions.h"
#include "data/market/TradeRules.h"
#include "data/player/UpgradeDatabase.h"
#include "messages/MarketMessages.h"
#include "server/SampleData.h"
#include "server/bots/Bots.h"
#include "server/market/Market.h"

namespace
{
constexpr int StartingGold = 100'000, MerchantsStartingGold = 500'000'000;
constexpr int StartingAmount = 2000, MerchantsStartingAmount = 300;
constexpr int AmountPerOffer = 150;

struct BotItem {
    BotName Keeper; ///< bot that buys and sells the item
    const char *Name;
};
constexpr BotItem BotItems[] = {
    {BotName::Tjark, "copper_ore"},   {BotName::Eskil, "spruce_log"},      {BotName::Runa, "raw_brookfin"},
    {BotName::Halvard, "bronze_bar"}, {BotName::Signe, "seared_brookfin"}, {BotName::Eskil, "spruce_plank"},
    {BotName::Tjark, "tin_ore"},      {BotName::Kelda, "marshcress"},      {BotName::Sunniva, "bronze_arrow"},
};

void Collect(Bot &bot)
{
    bot.Send(PlayerMarketCollectAllOffersMessage());
}

/// Offers to buy the item. A bot that has too little gold first gets what is missing, as if it had earned it.
void Buy(Bot &bot, const Item &item, int amount, int price)
{
    bot.Player.Gold = std::max(bot.Player.Gold, std::int64_t(amount) * price);
    bot.Send(CreateBuyOfferMessage{.ItemId = item.ItemId, .Amount = amount, .Price = price});
}

/// Offers the item for sale. A bot that has too few gets more first, as if it had gathered or bought some.
void Sell(Bot &bot, const Item &item, int amount, int price)
{
    if (bot.Player.GetItemAmount(item.ItemId) < amount)
        bot.Player.AddItem(item.ItemId, amount);
    bot.Send(CreateSellOfferMessage{.ItemId = item.ItemId, .Amount = amount, .Price = price});
}

bool HasOffer(const Bot &bot, const Item &item, bool buying)
{
    return std::ranges::any_of(bot.Player.Offers.Places, [&](const auto &slot) {
        return slot && slot->IsBuyOffer == buying && slot->Record.ItemId == item.ItemId;
    });
}

void Renew(Bot &keeper, const Item &item)
{
    Collect(keeper);
    if (!HasOffer(keeper, item, true))
        Buy(keeper, item, AmountPerOffer, GetBuyPrice(item));
    if (!HasOffer(keeper, item, false))
        Sell(keeper, item, AmountPerOffer, GetAskingPrice(item));
}

/// Renews the bots' offers. If an item was not traded for a day, one bot buys it from another, so that the
/// item has a market price.
void RenewTrades(Bots &bots, Market &market)
{
    for (int index = 0; const auto &[name, itemName] : BotItems) {
        const auto &item = SampleData::ItemNamed(itemName);
        Renew(bots[name], item);
        auto &buyer = bots[name == BotName::Runa ? BotName::Kelda : BotName::Runa];
        const int amount = 100 - 10 * index++;
        if (market.Sums().CountItemsInLastDays(item.ItemId, 1) > 0)
            continue;
        Buy(buyer, item, amount, GetAskingPrice(item));
        Collect(buyer);
    }
}

/// Returns whether the merchant bot accepts a player's offer: the player must pay at least the bots' asking
/// price, or ask for no more than bots pay.
bool MerchantAccepts(const PlayerOffer &offer)
{
    const auto &item = ItemDatabase::GetItem(offer.Record.ItemId);
    return !offer.IsFinished() && (offer.IsBuyOffer ? offer.Record.Price >= GetAskingPrice(item)
                                                    : offer.Record.Price <= GetMaxPrice(item));
}

void AcceptPart(Bot &merchant, const PlayerOffer &offer)
{
    const auto &record = offer.Record;
    const int amount = std::min(record.AmountLeft, (record.OriginalFullAmount - 1) / 5 + 1);
    const auto &item = ItemDatabase::GetItem(record.ItemId);
    if (offer.IsBuyOffer)
        Sell(merchant, item, amount, record.Price);
    else
        Buy(merchant, item, amount, record.Price);
}

/// Cancels the merchant's offers that were not traded immediately. The merchant needs its few offer slots for
/// other players.
void CancelOpenOffers(Bot &merchant)
{
    for (const auto &slot : std::vector(merchant.Player.Offers.Places))
        if (slot && !slot->IsFinished() && slot->IsBuyOffer)
            merchant.Send(CancelBuyOfferMessage{.DocumentId = slot->Record.Id});
        else if (slot && !slot->IsFinished())
            merchant.Send(CancelSellOfferMessage{.DocumentId = slot->Record.Id});
    Collect(merchant);
}

void TradeWithPlayers(Bot &merchant, Players &players)
{
    for (const auto &player : players.All())
        for (const auto &slot : std::vector(player.Offers.Places))
            if (!player.IsBot() && slot && MerchantAccepts(*slot)) {
                AcceptPart(merchant, *slot);
                CancelOpenOffers(merchant);
            }
}
} // namespace

int GetBuyPrice(const Item &item)
{
    return std::max(1, NumericExtensions::RoundToInt(item.BaseValue * 1.16));
}

int GetAskingPrice(const Item &item)
{
    return std::max(1, NumericExtensions::RoundToInt(item.BaseValue * 1.35));
}

int GetMaxPrice(const Item &item)
{
    const bool isSoldByBots = std::ranges::count(BotItems, item.Name, &BotItem::Name) > 0;
    return isSoldByBots ? GetAskingPrice(item) : GetBuyPrice(item);
}

void StockMarketBots(Bots &bots)
{
    for (auto &bot : bots)
        bot.Player.Gold += StartingGold;
    for (const auto &[keeper, name] : BotItems)
        bots[keeper].Player.AddItem(SampleData::ItemNamed(name).ItemId, StartingAmount);

    auto &merchant = bots[BotName::Torvald].Player;
    merchant.Gold += MerchantsStartingGold;
    merchant.Upgrades.Set(UpgradeType::upgrade_bank_space,
                          UpgradeDatabase::Upgrades.At(UpgradeType::upgrade_bank_space)->Tiers - 1);
    for (const auto *item : TradeRules::GetTradedItems())
        merchant.AddItem(item->ItemId, MerchantsStartingAmount);
}

void AddMarketBotActions(Bots &bots, Market &market, Players &players)
{
    bots.AddHabit("market", 60, [&] { RenewTrades(bots, market); });
    bots.AddHabit("market", 5, [&] { TradeWithPlayers(bots[BotName::Torvald], players); });
}
