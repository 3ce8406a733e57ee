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
constexpr int StartingGold = 100'000, MerchantsGold = 500'000'000;
constexpr int Stock = 2000, MerchantsStock = 300;
constexpr int StandingAmount = 150;

struct Ware {
    BotName Keeper; ///< bot that buys and sells the item
    const char *Name;
};
constexpr Ware Wares[] = {
    {BotName::Tjark, "copper_ore"},   {BotName::Eskil, "spruce_log"},      {BotName::Runa, "raw_brookfin"},
    {BotName::Halvard, "bronze_bar"}, {BotName::Signe, "seared_brookfin"}, {BotName::Eskil, "spruce_plank"},
    {BotName::Tjark, "tin_ore"},      {BotName::Kelda, "marshcress"},      {BotName::Sunniva, "bronze_arrow"},
};

int BidFor(const Item &item)
{
    return std::max(1, NumericExtensions::RoundToInt(item.BaseValue * 1.1));
}

void Collect(Bot &bot)
{
    bot.Send(PlayerMarketCollectAllOffersMessage());
}

void Buy(Bot &bot, const Item &item, int amount, int price)
{
    bot.Send(CreateBuyOfferMessage{.ItemId = item.ItemId, .Amount = amount, .Price = price});
}

void Sell(Bot &bot, const Item &item, int amount, int price)
{
    bot.Send(CreateSellOfferMessage{.ItemId = item.ItemId, .Amount = amount, .Price = price});
}

bool HasOffer(const Bot &bot, const Item &item, bool buying)
{
    return std::ranges::any_of(bot.Player.Offers.Places, [&](const auto &place) {
        return place && place->IsBuyOffer == buying && place->Record.ItemId == item.ItemId;
    });
}

void Renew(Bot &keeper, const Item &item)
{
    Collect(keeper);
    if (!HasOffer(keeper, item, true))
        Buy(keeper, item, StandingAmount, BidFor(item));
    if (keeper.Player.GetItemAmount(item.ItemId) < StandingAmount)
        keeper.Player.AddItem(item.ItemId, Stock); // as if the bot had gathered some
    if (!HasOffer(keeper, item, false))
        Sell(keeper, item, StandingAmount, GetAskingPrice(item));
}

/// Renews the bots' offers. If an item was not traded for a day, one bot buys it from another, so that the
/// item has a market price. The bot buys most of the first item in the list, and less of each following one.
void RenewTrades(Bots &bots, Market &market)
{
    for (int place = 0; const auto &[name, wareName] : Wares) {
        const auto &item = SampleData::ItemNamed(wareName);
        Renew(bots[name], item);
        auto &buyer = bots[name == BotName::Runa ? BotName::Kelda : BotName::Runa];
        const int amount = 100 - 10 * place++;
        if (market.Sums().CountItems(item.ItemId, 1) > 0)
            continue;
        Buy(buyer, item, amount, GetAskingPrice(item));
        Collect(buyer);
    }
}

/// Returns whether the merchant bot accepts a player's offer. The price must be at least as good for the
/// merchant as that of the bots' own offers.
bool MerchantAccepts(const OwnOffer &offer)
{
    const auto &item = ItemDatabase::GetItem(offer.Record.ItemId);
    return !offer.IsFinished() && (offer.IsBuyOffer ? offer.Record.Price >= GetAskingPrice(item)
                                                    : offer.Record.Price <= GetMaxPrice(item));
}

void AcceptPart(Bot &merchant, const OwnOffer &offer)
{
    const auto &record = offer.Record;
    const int fifth = std::min(record.AmountLeft, (record.OriginalFullAmount - 1) / 5 + 1);
    const auto &item = ItemDatabase::GetItem(record.ItemId);
    if (offer.IsBuyOffer)
        Sell(merchant, item, fifth, record.Price);
    else
        Buy(merchant, item, fifth, record.Price);
}

/// Cancels the merchant's offers that were not traded immediately. The merchant needs its few offer slots for
/// other players.
void CancelOpenOffers(Bot &merchant)
{
    for (const auto &place : std::vector(merchant.Player.Offers.Places))
        if (place && !place->IsFinished() && place->IsBuyOffer)
            merchant.Send(CancelBuyOfferMessage{.DocumentId = place->Record.Id});
        else if (place && !place->IsFinished())
            merchant.Send(CancelSellOfferMessage{.DocumentId = place->Record.Id});
    Collect(merchant);
}

void TradeWithPlayers(Bot &merchant, Players &players)
{
    for (const auto &player : players.All())
        for (const auto &place : std::vector(player.Offers.Places))
            if (!player.IsCompanion && place && MerchantAccepts(*place)) {
                AcceptPart(merchant, *place);
                CancelOpenOffers(merchant);
            }
}
} // namespace

int GetAskingPrice(const Item &item)
{
    return std::max(1, NumericExtensions::RoundToInt(item.BaseValue * 1.35));
}

int GetMaxPrice(const Item &item)
{
    const bool isAskedForByOthers = std::ranges::count(Wares, item.Name, &Ware::Name) > 0;
    return isAskedForByOthers ? GetAskingPrice(item) : BidFor(item);
}

void StockMarketBots(Bots &bots)
{
    for (auto &bot : bots)
        bot.Player.Gold += StartingGold;
    for (const auto &[keeper, name] : Wares)
        bots[keeper].Player.AddItem(SampleData::ItemNamed(name).ItemId, Stock);

    auto &merchant = bots[BotName::Torvald].Player;
    merchant.Gold += MerchantsGold;
    merchant.Upgrades.Set(UpgradeType::upgrade_bank_space,
                          UpgradeDatabase::Upgrades.At(UpgradeType::upgrade_bank_space)->Tiers - 1);
    for (const auto *item : TradeRules::GetTradedItems())
        merchant.AddItem(item->ItemId, MerchantsStock);
}

void AddMarketBots(Bots &bots, Market &market, Players &players)
{
    bots.AddHabit("market", 60, [&] { RenewTrades(bots, market); });
    bots.AddHabit("market", 5, [&] { TradeWithPlayers(bots[BotName::Torvald], players); });
}
