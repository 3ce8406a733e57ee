#include "screens/shop/ShopPage.h"

#include "data/shop/ShopDatabase.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "ui/navigation/TutorialState.h"

ShopPage::ShopPage(ViewModel *parent) : ViewModel(parent)
{
    // Subscribes once for all cards, because a single message may change the inventory a thousand times.
    KeepFresh([this] { Refresh(); }, PlayerInventory::OnInventoryUpdated, PlayerSkills::OnLevelUp,
              PlayerEquipment::OnEquipItem, PlayerEquipment::OnUnequipItem,
              UpgradeManager::OnUpgradePurchased, UpgradeManager::OnUpgradesCleared);
    WhileActive(TutorialState::OnStageChanged, [this] {
        if (TutorialState::IsCompleted())
            scroll.SetLocked(false);
    });
}

ShopEntry &ShopPage::InstantiateShopItemEntry(const ShopItem &listing)
{
    size_t position = 0;
    while (position < categories.Size() && categories[position].Type < listing.CategoryType)
        ++position;
    const bool exists = position < categories.Size() && categories[position].Type == listing.CategoryType;
    return (exists ? categories[position] : categories.Insert(position, listing.CategoryType)).Add(listing);
}

void ShopPage::OnShown()
{
    // Prevents scrolling on the first visit in the tutorial, so that the highlighted entry stays visible.
    scroll.SetLocked(!std::exchange(wasShown, true) && !TutorialState::IsCompleted());
}

void ShopPage::Refresh()
{
    for (const ShopCategoryEntry &category : categories)
        for (ShopEntry &card : category.cards)
            card.Setup();
}
