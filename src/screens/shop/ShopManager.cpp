/*
 * Builds the shop from `ShopDatabase` when the page is created: a tab for each type of shop, and a
 * card for each listing in which `FindFault` finds nothing wrong. The pages hold the cards, while
 * `cards` only points to them for lookups by id. Apart from that, `Announce` reacts to purchases.
 */
#include "screens/shop/ShopManager.h"

#include <algorithm>

#include "base/EnumKey.h"
#include "data/shop/ListingFault.h"
#include "screens/shop/UpgradeTexts.h"
#include "screens/shop/UpgradeUnlockedPopup.h"
#include "state/shop/ShopPurchases.h"
#include "ui/popups/OpenPopup.h"

// Keeps the subscription in a member, so it lasts as long as this object. `WhileActive` would tie
// it to the page being active.
ShopManager::ShopManager(ViewModel *parent)
    : ContentPage(parent, Content::LocalMarket), purchases(ShopPurchases::OnPurchased.Subscribe(Announce))
{
    Setup();
}

ShopEntry *ShopManager::GetShopEntryByContentEntityId(int entityId) const
{
    const auto card = std::ranges::find(cards, entityId, &ShopEntry::EntityId);
    return card == cards.end() ? nullptr : *card;
}

void ShopManager::Setup()
{
    std::vector<GenericPanelManager::Tab> tabs;
    for (const auto &[type, listings] : ShopDatabase::ItemsByShopType) {
        auto &page = pages.Add();
        tabs.push_back({EnumKey(type), &page});
        // A listing with a fault is logged and left out, so it does not keep the rest of the shop
        // from loading.
        for (const auto *listing : listings)
            if (const auto error = FindFault(*listing); error.empty())
                cards.push_back(&page.InstantiateShopItemEntry(*listing));
            else
                Log::Error("The shop leaves out listing " + std::to_string(listing->OrderId) + ": " + error);
    }
    Panels()->SetupRuntimeContent(tabs);
}

// Plain items get no popup. For a cape, `purchase.Item` has to be set, because it is dereferenced
// here.
void ShopManager::Announce(const ShopItem &listing, const ShopPurchase &purchase)
{
    if (listing.RewardType == RewardType::Upgrade)
        Popups::Prepare<UpgradeUnlockedPopup>().SetupUpgradePurchase(UpgradeTexts::GetUpgrade(listing));
    else if (listing.RewardType == RewardType::MasteryCape)
        Popups::Prepare<UpgradeUnlockedPopup>().SetupMasteryCapePurchase(*purchase.Item);
}
