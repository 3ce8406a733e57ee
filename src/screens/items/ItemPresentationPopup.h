#pragma once

#include "data/items/Item.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/text/Markup.h"

/// Shows one item that the player has received or changed.
class ItemPresentationPopup : public BaseHardPopup
{
    VIEW_MODEL(ItemPresentationPopup)
    WIDGET(title)
    WIDGET(description)
    WIDGET(image)

public:
    void SetupUpgradeItem(const Item &item);
    void SetupCosmeticItem(const Item &item);
    void SetupEnchantItem(const Item &scrollItem, const Item &enchantedItem);
    void SetupTreasureChestLoot(const Item &foundItem, std::int64_t itemAmount);

private:
    void Present(const Item &item, std::string_view titleKey, std::string_view key,
                 const Markup::Values &values);
};
