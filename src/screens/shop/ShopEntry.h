#pragma once

#include "screens/shop/ShopEntryItemCostEntry.h"
#include "screens/shop/SkillRequirementEntry.h"
#include "ui/Rows.h"

struct ShopItem;
struct ShopPurchase;

/// A card of the game shop with its price: an item, the next tier of an upgrade, or the next cape. Clicking
/// it opens the purchase popup. `ShopPage` calls `Setup` again after each relevant change.
class ShopEntry : public ViewModel
{
    VIEW_MODEL(ShopEntry)
    WIDGET(button) ///< The whole card, with the name.
    WIDGET(icon)
    WIDGET(tier)
    WIDGET(description)
    WIDGET(customRequirement)
    WIDGET(purchased)
    WIDGET(notForIronmen)
    ROWS(ShopEntryItemCostEntry, costs)
    ROWS(SkillRequirementEntry, levels)

public:
    ShopEntry(ViewModel *parent, const ShopItem &listing);

    int EntityId() const;
    void Setup();

private:
    void ShowItem(const Item &item, std::string_view text);
    void ShowUpgrade();
    void ShowCape();
    void ShowPurchased(bool isPurchased);
    void ShowPrice(const ShopPurchase &purchase);
    void OnButtonPress() const;

    const ShopItem &listing;
};
