#include "screens/shop/ShopPage.h"

#include "data/shop/ShopDatabase.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "ui/navigation/TutorialState.h"

ShopPage::ShopPage(Screen *parent) : Screen(parent)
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
    size_t place = 0;
    while (place < categories.Size() && categories[place].Type < listing.CategoryType)
        ++place;
    const bool isThere = place < categories.Size() && categories[place].Type == listing.CategoryType;
    return (isThere ? categories[place] : categories.Insert(place, listing.CategoryType)).Add(listing);
}

void ShopPage::OnShown()
{
    // On the first visit, the tutorial highlights a card, which must not scroll away.
    scroll.SetLocked(!std::exchange(wasShown, true) && !TutorialState::IsCompleted());
}

void ShopPage::Refresh()
{
    for (const ShopCategoryEntry &category : categories)
        for (ShopEntry &card : category.cards)
            card.Setup();
}
