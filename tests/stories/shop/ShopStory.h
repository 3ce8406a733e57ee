#pragma once

#include "data/shop/ShopDatabase.h"
#include "data/skilling/SkillManager.h"
#include "screens/inventory/InventoryPage.h"
#include "screens/inventory/InventorySidePanel.h"
#include "screens/shop/ShopManager.h"
#include "screens/shop/ShopPurchaseConfirmationPopup.h"
#include "screens/shop/ShopPurchaseMultipleItemsConfirmationPopup.h"
#include "screens/shop/UpgradeUnlockedPopup.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"
#include "ui/navigation/GameFrame.h"

/// The player Ann buys from the game's shop. `ShopManager` is the page of the shop.
class ShopStory : public Story
{
protected:
    enum Tab { GeneralStore, Upgrades, Capes };

    static ShopManager &Shop() { return ActivePage<ShopManager>(); }
    ShopPurchaseConfirmationPopup &PurchasePopup() { return Popup<ShopPurchaseConfirmationPopup>(); }
    ShopPurchaseMultipleItemsConfirmationPopup &CapePopup()
    {
        return Popup<ShopPurchaseMultipleItemsConfirmationPopup>();
    }

    /// Returns the card of an offer, scrolled into view.
    ShopEntry &Card(Tab tab, int entityId)
    {
        if (NavigationManager::Instance().ActiveContent() != Content::LocalMarket)
            Click(TabOf(Content::LocalMarket));
        Shop().Panels()->SelectPanel(tab);
        AdvanceTime(0.1);
        Window().grabWindow(); // updates the layout of a new tab
        for (const ShopCategoryEntry &category : Shop().pages[tab].categories)
            for (ShopEntry &card : category.cards)
                if (card.EntityId() == entityId) {
                    auto &scroll = Shop().pages[tab].scroll;
                    scroll.SetPosition(
                        {0, std::min(scroll.End().y(), scroll.PositionInContent(card.button).y())});
                    AdvanceTime(0.1);
                    return card;
                }
        throw std::invalid_argument("There is no card for " + std::to_string(entityId));
    }
    ShopEntry &Card(UpgradeType type) { return Card(Upgrades, int(type)); }
    void Press(const Widget &button)
    {
        Click(button);
        Synchronize();
        AdvanceTime(0.3);
    }

    /// Raises a skill to a level on client and server.
    void RaiseLevel(Skill skill, int level)
    {
        const auto missing =
            float(SkillManager::GetExperienceForLevel(level) - ann.Experiences.At(skill)) + 100;
        ann.AddExperience(skill, missing);
        PlayerData::Instance().Skills.AddExperience(skill, missing, false);
        AdvanceTime(0.1);
    }

    static std::int64_t Amount(int itemId) { return PlayerData::Instance().GetItemAmount(itemId); }
    static int Tiers(UpgradeType type) { return UpgradeManager::Instance().GetNextTier(type); }
    /// Returns the inventory's tiles. They are on the inventory page, or in the side panel if another page is
    /// open.
    static InventoryGrid &InventoryTiles()
    {
        if (NavigationManager::Instance().ActiveContent() == Content::Inventory)
            return ActivePage<InventoryPage>().grid;
        return dynamic_cast<InventorySidePanel &>(
                   static_cast<GameFrame *>(NavigationManager::Instance().ParentViewModel())->sidePanel[0])
            .grid;
    }
    /// Returns the item's tile, also while the inventory shows only search results.
    static Widget &FindInventoryTile(int itemId)
    {
        auto &grid = InventoryTiles();
        for (ItemTile &tile : grid.ShowsFilteredItems() ? grid.results : grid.tiles)
            if (tile.Item() && tile.Item()->ItemId == itemId)
                return tile.square;
        throw std::invalid_argument("The inventory does not show item " + std::to_string(itemId));
    }

    /// Closes the popup about a purchase and returns its text, or an empty string if it is not open.
    std::string ClosePurchasePopup()
    {
        auto &popup = Popup<UpgradeUnlockedPopup>();
        if (!popup.IsOpen())
            return "";
        const auto text = popup.description.Text();
        popup.close.click();
        AdvanceTime(0.3);
        return text;
    }

    void ExpectSynchronizedAfterRestart()
    {
        ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());
        const auto name = PlayerData::Instance().Username;
        QuitGame();
        server.reset();
        StartServer();
        StartGame();
        Play(*server->Players.Find(name));
        ExpectSynchronized();
    }

    Player &ann = AddPlayer("Ann");
};
