// Measures the market page: no frames while it is idle, and less than 2 ms per key press when searching among
// 5,000 items.

#include "benchmarks/app/LiveGame.h"
#include "screens/market/PlayerMarketPage.h"
#include "ui/navigation/NavigationManager.h"

namespace
{
constexpr int Seconds = 20, Items = 5'000, Keys = 1'000;

void LoadManyItems()
{
    SampleData::Load(SampleData::TextWithChange([](Json &document) {
        auto &items = document.at("Items").at("Items").as_array();
        for (int id = 10'000; std::ssize(items) < Items; ++id)
            items.push_back(
                JsonObject{{"ItemId", id}, {"Name", "a_good_of_many_kinds_" + std::to_string(id)}});
    }));
}

void MeasureKeys()
{
    LoadManyItems();
    TradedItemSearch search;
    search.Find("", 10); // opens the list, which loads all names
    const double time = LiveGame::Milliseconds([&] {
        for (int key = 0; key < Keys; ++key)
            search.Find("no such thing", 10); // matches nothing, so all names are compared
    });
    std::printf("a key press       %.2f ms (at most 2)\n", time / Keys);
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = PrepareForBenchmark();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    server->Bots.EnableHabits("market");
    LiveGame game(*server);
    game.BeginPlay();
    auto &navigation = NavigationManager::Instance();
    navigation.SelectTab(Content::PlayerMarket);
    auto &front = dynamic_cast<PlayerMarketPage &>(*navigation.ActivePage()).front;
    LiveGame::WaitUntil([&] { return front.hotItems[0].item.IsVisible(); });
    LiveGame::Wait(2);
    const int before = game.FramesDrawn;
    LiveGame::Wait(Seconds);
    std::printf("the loaded page   %d frames in %d s (at most 0)\n", game.FramesDrawn - before, Seconds);
    MeasureKeys();
}
