/*
 * Fills the first page of the market from two sources. The offers come from `PlayerMarket` and are
 * shown again when they, the login data or the verification of the account change. The most traded
 * items come from a web request that starts when the page is shown. Its result stays in
 * `volumeHistory`, so later visits do not repeat it.
 */
#include "screens/market/MarketFrontPage.h"

#include <algorithm>

#include "messages/MarketMessages.h"
#include "session/NetworkClient.h"
#include "state/account/GuestModeManager.h"
#include "state/market/PlayerMarket.h"
#include "state/market/PlayerMarketApiManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr size_t HotItems = 9;
constexpr double SecondsBetweenRetries = 10;
} // namespace

MarketFrontPage::MarketFrontPage(ViewModel *parent) : ViewModel(parent)
{
    // The entries are created once and only change their content later, so one subscription for
    // each is enough.
    for (size_t i = 0; i < HotItems; ++i)
        hotItemClicks.Subscribe(hotItems.Add().OnPressed, [this](int itemId) { OnHotItemPressed(itemId); });
    WhileActive(collectAll.OnClick, [] { OnCollectAllButtonPressed(); });
    KeepFresh([this] { ShowOffers(); }, PlayerMarket::OnOffersChanged, PlayerData::OnLoginDataInitialized,
              GuestModeManager::OnAccountVerified);
    KeepFresh([this] { ShowHotItems(); });
}

void MarketFrontPage::OnShown()
{
    // Cancels a routine that is still waiting from an earlier visit, so that two do not repeat the
    // request side by side.
    if (!volumeHistory)
        CancelPreviousAndStart(FetchVolumeHistory());
}

void MarketFrontPage::ShowOffers()
{
    const auto &market = PlayerMarket::Instance();
    for (auto *create : {&createBuyOffer, &createSellOffer})
        // The buttons are also enabled for guests, who are asked to register when they click.
        create->SetInteractable(!market.IsWaitingForOffers());
    auto offerSlots = market.Offers().Places;
    // Adds empty slots up to the slot count, but never drops an offer. With 3 places and a count
    // of 5, two empty entries follow; with 6 places, all six stay.
    offerSlots.resize(std::max(offerSlots.size(), size_t(MarketOffers::OfferSlotCount())));
    offers.Fill(offerSlots, [&market](OfferEntry &entry, const std::optional<PlayerOffer> &slot) {
        slot ? entry.Setup(*slot) : entry.SetupEmpty(market.IsWaitingForOffers());
    });
}

void MarketFrontPage::ShowHotItems()
{
    // No value means that the request has not succeeded yet, and an empty list means that nothing
    // was traded. Only the second case shows this text. With four items, the entries from index 4
    // on are empty without a loading sign.
    nothingTraded.SetVisible(volumeHistory && volumeHistory->empty());
    for (size_t i = 0; i < hotItems.Size(); ++i)
        if (volumeHistory && i < volumeHistory->size())
            hotItems[i].Setup((*volumeHistory)[i]);
        else
            hotItems[i].SetupEmpty(!volumeHistory);
}

/// Repeats the request until the web API responds, because nothing reports when it is available again.
Routine<> MarketFrontPage::FetchVolumeHistory()
{
    // The assignment is also the condition: without a value the loop waits and asks again, while
    // an empty list is a valid response and ends it.
    while (!(volumeHistory = co_await PlayerMarketApiManager::GetTopItemsByVolume()))
        co_await Clock::Seconds(SecondsBetweenRetries);
    ShowHotItems();
}

void MarketFrontPage::OnCollectAllButtonPressed()
{
    if (PlayerData::Instance().GameMode != GameMode::Default)
        return Popups::ShowError("cant_do_that_in_ironman");
    // One stack that fits is enough to send the request for all offers. If none fits,
    // `hasItemsToCollect` separates a full inventory from having nothing to collect.
    bool hasItemsThatFit = false, hasItemsToCollect = false;
    for (const auto &slot : PlayerMarket::Instance().Offers().Places)
        for (const auto &stack : slot ? slot->GetUncollectedItems() : std::vector<ItemStack>()) {
            hasItemsToCollect = true;
            hasItemsThatFit |= PlayerMarket::HasSpaceFor(stack);
        }
    if (hasItemsThatFit)
        NetworkClient::SendAndWait(PlayerMarketCollectAllOffersMessage());
    else
        Popups::ShowError(hasItemsToCollect ? "inventory_is_full2" : "no_items_to_collect");
}
