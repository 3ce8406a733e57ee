/*
 * Keeps a player's own offers in numbered slots and tracks what is waiting to be collected from
 * them. Trading or `Cancel` leaves goods in `ClaimableItems` and `ReimbursedGold`,
 * `GetUncollectedItems` lists them, and `MarkAsCollected` clears them. An offer leaves its slot
 * only when it is both finished and collected, and its slot then becomes free for `Add`.
 */
#include "data/market/MarketOffers.h"

#include <algorithm>

#include "base/NumericExtensions.h"
#include "data/market/TradeRules.h"
#include "data/settings/SettingsDatabase.h"

std::vector<ItemStack> PlayerOffer::GetUncollectedItems() const
{
    std::vector<ItemStack> waiting;
    if (Record.ClaimableItems > 0)
        waiting.push_back({IsBuyOffer ? TradeRules::GetReceivedItemId(Record.ItemId) : Record.ItemId,
                           Record.ClaimableItems});
    if (Record.ReimbursedGold > 0)
        waiting.push_back({ItemDatabase::GOLD_ITEM_ID, Record.ReimbursedGold});
    return waiting;
}

void PlayerOffer::Cancel()
{
    auto &waiting = IsBuyOffer ? Record.ReimbursedGold : Record.ClaimableItems;
    // A buy offer with 10 items left at 25 gold gets 250 gold back; a sell offer gets the 10
    // items. The sum is a `double`, so it cannot overflow an `int` before the conversion. It must
    // be computed before `AmountLeft` is cleared, which also makes a second call add nothing.
    waiting = NumericExtensions::ToInt(waiting + double(Record.AmountLeft) * (IsBuyOffer ? Record.Price : 1));
    Record.AmountLeft = 0;
    Record.Status = MarketOfferStatus::Aborted;
}

int MarketOffers::OfferSlotCount()
{
    return SettingsDatabase::SharedSettings().MaxPlayerShopSlots;
}

void MarketOffers::SetOffers(const std::vector<MarketOfferNetwork> &buyOffers,
                             const std::vector<MarketOfferNetwork> &sellOffers)
{
    Places.clear();
    for (const auto &offer : buyOffers)
        Places.emplace_back(PlayerOffer{true, offer});
    for (const auto &offer : sellOffers)
        Places.emplace_back(PlayerOffer{false, offer});
}

bool MarketOffers::Add(const PlayerOffer &offer)
{
    if (IsFull())
        return false;
    // Reuses the first gap before appending: with offers in slots 0 and 2, the new one goes into
    // slot 1.
    const auto free = std::find(Places.begin(), Places.end(), std::nullopt);
    if (free == Places.end())
        Places.emplace_back(offer);
    else
        *free = offer;
    return true;
}

int MarketOffers::Count() const
{
    return int(std::ranges::count_if(Places, [](const auto &slot) { return slot.has_value(); }));
}

const PlayerOffer *MarketOffers::Find(std::string_view id) const
{
    for (const auto &slot : Places)
        if (slot && slot->Record.Id == id)
            return &*slot;
    return nullptr;
}

PlayerOffer *MarketOffers::Find(std::string_view id)
{
    return const_cast<PlayerOffer *>(std::as_const(*this).Find(id));
}

void MarketOffers::MarkAsCollected(std::string_view id)
{
    for (auto &slot : Places)
        if (slot && slot->Record.Id == id)
            MarkAsCollected(slot);
}

void MarketOffers::CollectAll(const std::function<bool(const PlayerOffer &)> &collect)
{
    // Collected offers are emptied in place and not erased, so the other offers keep their slots
    // and the loop stays valid. `collect` sees the amounts before they are cleared.
    for (auto &slot : Places)
        if (slot && collect(*slot))
            MarkAsCollected(slot);
}

void MarketOffers::MarkAsCollected(std::optional<PlayerOffer> &slot)
{
    // The slot must hold an offer. One with 4 items left to trade stays, with nothing to collect.
    slot->Record.ClaimableItems = slot->Record.ReimbursedGold = 0;
    if (slot->IsFinished())
        slot.reset();
}
