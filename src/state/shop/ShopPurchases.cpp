#include "state/shop/ShopPurchases.h"

#include <algorithm>

#include "base/Log.h"
#include "data/player/UpgradeDatabase.h"
#include "engine/AnalyticsManager.h"
#include "messages/ItemMessages.h"
#include "session/NetworkClient.h"
#include "session/ServerErrors.h"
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
        AnalyticsManager::CreateAnalyticsEvent("upgrade_purchased", EnumName(type)); // no text key
}
} // namespace

ShopPurchases::ShopPurchases()
{
    Follow(ServerErrors::OnReceived, [this](ErrorType error) {
        if (error == ErrorType::ShopPurchaseFailed && !unanswered.empty())
            unanswered.pop_front();
    });
}

std::optional<ShopPurchase> ShopPurchases::Offer(const ShopItem &listing, int amount)
{
    auto purchase = ShopPurchase::Of(listing, amount);
    if (purchase && listing.RewardType == RewardType::Item && !TutorialState::IsCompleted())
        purchase->Gold = 0;
    return purchase;
}

void ShopPurchases::Buy(const ShopItem &listing, int amount)
{
    const auto purchase = Offer(listing, amount);
    if (!purchase)
        return;
    if (listing.RewardType == RewardType::Item)
        PlayerData::Instance().Apply(purchase->GetExchange());
    unanswered.push_back({&listing, amount});
    NetworkClient::SendAndWait(PurchaseShopItemMessage{.ItemShopId = listing.OrderId, .Amount = amount});
}

void ShopPurchases::OnConfirmed(const PurchaseShopItemMessage &message)
{
    if (unanswered.empty())
        return Log::Error("The server has sold what nobody is waiting for: listing " +
                          std::to_string(message.ItemShopId));
    auto confirmed = std::ranges::find_if(unanswered, [&](const Request &request) {
        return request.listing->OrderId == message.ItemShopId && request.amount == message.Amount;
    });
    if (confirmed == unanswered.end())
        confirmed = unanswered.begin();
    const auto [listing, amount] = *confirmed;
    unanswered.erase(unanswered.begin(), confirmed + 1);
    if (unanswered.empty())
        Popups::HideLoading(); // or else it covers a later request

    const auto purchase =
        Offer(*listing, amount); // as he is now: he may have bought the tier before it since
    if (!purchase)
        return Log::Error("The server has sold what the player cannot buy: listing " +
                          std::to_string(listing->OrderId));
    Book(*listing, *purchase);
    OnPurchased(*listing, *purchase);
}

void ShopPurchases::Book(const ShopItem &listing, const ShopPurchase &purchase)
{
    if (listing.RewardType == RewardType::Item)
        return; // when it was asked for
    auto &player = PlayerData::Instance();
    if (purchase.TakesWornCape)
        player.Equipment.DeleteItemAtSlot(EquipmentSlot::Cape);
    player.Apply(purchase.GetExchange());
    if (listing.RewardType == RewardType::Upgrade)
        Unlock(UpgradeType(listing.EntityId), purchase.Amount);
}
