#pragma once

#include "base/Record.h"
#include "messages/MarketMessages.h"
#include "screens/market/PlayerMarketPage.h"
#include "screens/market/TradingHistoryPopup.h"
#include "screens/market/ViewPlayerMarketOfferPopup.h"
#include "state/market/PlayerMarket.h"
#include "state/player/PlayerData.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/SoftPopupManager.h"

/// The player Ann trades on the market. Bots only place the offers that a test requests.
class MarketStory : public Story
{
protected:
    MarketStory() { AddPlayer("Ann"); }

    /// Finds the player on each call, because a server restart creates a new object.
    Player &Ann() { return *server->Players.Find("Ann"); }
    static PlayerMarketPage &Page() { return ActivePage<PlayerMarketPage>(); }
    static PlayerMarketOffer &Form() { return Page().offer; }
    static std::int64_t Owned(int itemId) { return PlayerData::Instance().GetItemAmount(itemId); }

    void OpenMarket()
    {
        Open(Content::PlayerMarket);
        Synchronize();
        ASSERT_TRUE(WaitUntil([] { return !Page().front.hotItems[0].loading.IsVisible(); }));
    }
    /// Places an offer for a bot, such as `Runa sells spruce_plank 10 30` (amount, price).
    void PlaceBotOffer(const std::string &offer)
    {
        const auto response = server->Console.Run("market-offer " + offer);
        ASSERT_NE(response.find("has sent"), std::string::npos) << response;
        if (NetworkClient::IsConnected())
            Synchronize();
    }
    void Press(const Widget &button)
    {
        Click(button);
        Synchronize();
        AdvanceTime(0.3);
    }
    /// Selects an item in the offer form by its name, and waits for its prices.
    void SelectItem(std::string_view typed)
    {
        Click(Form().suggestions.query);
        Form().suggestions.query.Change(typed);
        ASSERT_GE(Form().suggestions.entries.Size(), 1u) << typed;
        Click(Form().suggestions.entries[0].name);
        ASSERT_TRUE(HasPrices());
    }
    static bool HasPrices()
    {
        return WaitUntil([] { return Form().quantity.IsInteractable(); });
    }
    void EnterAmountAndPrice(std::string_view amount, std::string_view price)
    {
        Form().quantity.Change(amount);
        Form().price.Change(price);
    }
    /// Opens the popup of the player's offer with that index.
    ViewPlayerMarketOfferPopup &OpenOffer(size_t index)
    {
        Click(Page().front.offers[index].item);
        return Popup<ViewPlayerMarketOfferPopup>();
    }
    static std::vector<std::string> Toasts()
    {
        std::vector<std::string> texts;
        for (auto &toast : SoftPopupManager::Instance()->activeMessages)
            texts.push_back(toast.message.Text());
        return texts;
    }
    static bool Has(const Widget &widget, std::string_view part)
    {
        return widget.Text().find(part) != std::string::npos;
    }
};
