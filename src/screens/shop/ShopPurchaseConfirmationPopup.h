#pragma once

#include "screens/items/InventoryItemPopupInfoPanel.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/text/Markup.h"
#include "ui/widgets/AmountPicker.h"

struct ItemIdWithCost;
struct ShopItem;
struct ShopPurchase;
struct Upgrade;

/// Asks for confirmation before a purchase, and shows its price. Used for items and upgrades of the player,
/// and for upgrades of the clan.
class ShopPurchaseConfirmationPopup : public BaseHardPopup
{
    VIEW_MODEL(ShopPurchaseConfirmationPopup)
    WIDGET(title)
    CHILD(InventoryItemPopupInfoPanel, info) ///< Only for items.
    WIDGET(picture)
    WIDGET(description)
    WIDGET(costs)
    WIDGET(clanItemCostInfo) ///< Explains who pays for the items of a clan upgrade.
    WIDGET(owned)
    CONTROL(AmountPicker, amount) ///< The number of items, or of tiers of an upgrade.
    WIDGET(cancel)
    WIDGET(confirm)

public:
    ShopPurchaseConfirmationPopup();

    void Setup(const ShopItem &listing);
    /// Opens the popup for an upgrade that the player's clan pays for.
    void SetupClanUpgradeItem(const Upgrade &upgrade);

private:
    void Open(const ShopItem *listing, const Upgrade *upgrade);
    void Refresh();
    void ShowItem();
    void ShowUpgrade();
    void ShowClanUpgrade();
    void SetMaxAmount(std::int64_t maxAmount);
    void ShowCosts(std::string price, const std::vector<ItemIdWithCost> &items);

    void OnConfirmButtonPressed();
    void BuyItem(const ShopPurchase &purchase) const;
    void BuyUpgrade(int tiers) const;
    void BuyForClan();
    /// Closes the popup and shows an error.
    static void ReplaceWithError(std::string_view key, const Markup::Values &values = {});

    const ShopItem *listing = nullptr; ///< `nullptr` for a clan upgrade.
    const Upgrade *upgrade = nullptr;  ///< `nullptr` for an item.
};
