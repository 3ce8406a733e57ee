#include "state/shop/ShopPurchases.h"

#include "base/Log.h"
#include "data/player/UpgradeDatabase.h"
#include "engine/AnalyticsManager.h"
#include "messages/ItemMessages.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/account/Achievements.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/Popups.h"

namespace
{
void Unlock(UpgradeType type, int tiers)
{
    auto &upgrades = UpgradeManager::Instance();
    upgrades.HandleNewUnlock(type, tiers);
    Achievements::Unlock(AchievementType::BuyUpgrade);
    if (type == UpgradeType::upgrade_housing && upgrades.GetUpgradeUnlockedTier(type) == 0)
        Achievements::Unlock(AchievementType::PurchaseFirstHouse);
    else if (type == UpgradeType::upgrade_housing && upgrades.UpgradeIsMaxed(type))
        Achievements::Unlock(AchievementType::PurchaseLastHouse);
    else
        AnalyticsManager::CreateAnalyticsEvent(AnalyticsEvent::upgrade_purchased, EnumName(type));
}
} // namespace

std::optional<ShopPurchase> ShopPurchases::CalculatePurchase(const ShopItem &listing, int amount)
{
    auto purchase = ShopPurchase::Of(listing, amount);
    if (purchase && listing.RewardType == RewardType::Item && !TutorialState::IsCompleted())
        purchase->Gold = 0;
    return purchase;
}

void ShopPurchases::Buy(const ShopItem &listing, int amount)
{
    if (CalculatePurchase(listing, amount))
        NetworkClient::SendAndWait(PurchaseShopItemMessage{.ItemShopId = listing.OrderId, .Amount = amount});
}

void ShopPurchases::OnConfirmed()
{
    const auto request = Requests::GetAnsweredRequest<PurchaseShopItemMessage>();
    if (!request)
        return Log::Error("The server has confirmed a purchase without a request");
    const auto &listing = *ShopDatabase::SortedShopItems.at(size_t(request->ItemShopId));
    // Calculates the purchase again. The player may have bought the previous tier of an upgrade since sending
    // the request, which changes the costs.
    auto purchase = CalculatePurchase(listing, request->Amount);
    if (!purchase)
        return Log::Error("The server has sold what the player cannot buy: listing " +
                          std::to_string(listing.OrderId));
    // Items are free in the tutorial, and the server has not processed the request to leave it yet.
    if (listing.RewardType == RewardType::Item && Requests::CountUnanswered<QuitTutorialMessage>())
        purchase->Gold = 0;
    ApplyPurchase(listing, *purchase);
    OnPurchased(listing, *purchase);
}

void ShopPurchases::ApplyPurchase(const ShopItem &listing, const ShopPurchase &purchase)
{
    auto &player = PlayerData::Instance();
    if (purchase.TradesInEquippedCape)
        player.Equipment.DeleteItemAtSlot(EquipmentSlot::Cape);
    player.Inventory.Apply(purchase.GetExchange());
    if (listing.RewardType == RewardType::Upgrade)
        Unlock(UpgradeType(listing.EntityId), purchase.Amount);
}
