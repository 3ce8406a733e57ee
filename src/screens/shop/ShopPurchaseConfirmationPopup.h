#pragma once

#include "screens/items/InventoryItemPopupInfoPanel.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/text/Markup.h"
#include "ui/widgets/AmountPicker.h"

struct ItemIdWithCost;
struct ShopItem;
struct ShopPurchase;
struct Upgrade;

/// Asks before something is bought, beside its price and what there is to pay with. The player buys items and
/// upgrades for himself, and upgrades for his clan.
class ShopPurchaseConfirmationPopup : public BaseHardPopup
{
    SCREEN(ShopPurchaseConfirmationPopup)
    WIDGET(title)
    CHILD(InventoryItemPopupInfoPanel, info) ///< of an item
    WIDGET(picture)
    WIDGET(description)
    WIDGET(costs)
    WIDGET(clanItemCostInfo) ///< whose items they are
    WIDGET(owned)
    CONTROL(AmountPicker, amount) ///< pieces of an item, or tiers of an upgrade
    WIDGET(cancel)
    WIDGET(confirm)

public:
    ShopPurchaseConfirmationPopup();

    void Setup(const ShopItem &listing);
    /// An upgrade that the player's clan pays for.
    void SetupClanUpgradeItem(const Upgrade &upgrade);

private:
    void Open(const ShopItem *listing, const Upgrade *upgrade);
    void Refresh();
    void ShowItem();
    void ShowUpgrade();
    void ShowClanUpgrade();
    void OfferUpTo(std::int64_t most);
    void ShowCosts(std::string money, const std::vector<ItemIdWithCost> &items);

    void OnConfirmButtonPressed();
    void BuyItem(const ShopPurchase &purchase) const;
    void BuyUpgrade(int tiers) const;
    void BuyForClan();
    /// Says in place of this popup why not.
    static void Refuse(std::string_view key, const Markup::Values &values = {});

    const ShopItem *listing = nullptr; ///< null for a clan's upgrade
    const Upgrade *upgrade = nullptr;  ///< null for an item
    bool hasChosenTiers = false;
};
