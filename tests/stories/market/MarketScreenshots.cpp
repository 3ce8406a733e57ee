#include "tests/stories/Screenshot.h"
#include "tests/stories/market/MarketStory.h"

using namespace SampleItems;

SCREENSHOT(MarketStory, HotItemEntry)
{
    server->Bots.EnableHabits("market");
    Play(Ann());
    OpenMarket();
}

SCREENSHOT(MarketStory, PlayerMarketOffer, ItemSuggestionPanel, ItemSuggestionEntry)
{
    Ann().Gold = 5000;
    Play(Ann());
    OpenMarket();
    Click(Page().front.createBuyOffer);
    SelectItem(Text("copper_ore"));
    Click(Form().suggestions.query);
    const auto bronze = Text("bronze_bar");
    Form().suggestions.query.Change(bronze.substr(0, bronze.find(' ')));
}

SCREENSHOT(MarketStory, PlayerMarketSearch, MarketPriceVolumeEntry)
{
    for (const auto *offer : {"buys copper_ore 500 5", "buys copper_ore 90 6", "sells copper_ore 100 8",
                              "sells copper_ore 250 9", "sells copper_ore 1000 12"})
        PlaceBotOffer("Tjark " + std::string(offer));
    Play(Ann());
    OpenMarket();
    Click(Page().front.search);
    Page().search.SelectItemAsync(ItemDatabase::GetItem(Ore));
    ASSERT_TRUE(WaitUntil([] { return Page().search.details.IsVisible(); }));
}

SCREENSHOT(MarketStory, ViewPlayerMarketOfferPopup)
{
    Ann().Gold = 5000;
    Play(Ann());
    OpenMarket();
    NetworkClient::SendData(CreateBuyOfferMessage{.ItemId = Plank, .Amount = 20, .Price = 40});
    Synchronize();
    PlaceBotOffer("Eskil sells spruce_plank 12 30");
    PlaceBotOffer("Eskil sells spruce_plank 5 40");
    OpenOffer(0);
}

SCREENSHOT(MarketStory, TradingHistoryPopup, TradingHistoryEntry)
{
    Ann().Gold = 5000;
    Ann().AddItem(Ore, 500);
    Play(Ann());
    OpenMarket();
    NetworkClient::SendData(CreateBuyOfferMessage{.ItemId = Plank, .Amount = 20, .Price = 40});
    NetworkClient::SendData(CreateSellOfferMessage{.ItemId = Ore, .Amount = 400, .Price = 8});
    Synchronize();
    PlaceBotOffer("Eskil sells spruce_plank 20 40");
    PlaceBotOffer("Runa buys copper_ore 400 8");
    Press(Page().front.collectAll);
    Click(Page().front.tradingHistory);
    ASSERT_TRUE(WaitUntil([&] { return Popup<TradingHistoryPopup>().IsOpen(); }));
}
