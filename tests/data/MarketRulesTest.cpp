#include <gtest/gtest.h>

#include "data/market/MarketOffers.h"
#include "data/market/OfferPricing.h"
#include "data/market/TradeRules.h"
#include "data/settings/SettingsDatabase.h"
#include "server/SampleData.h"
#include "tests/SampleItems.h"

using namespace SampleItems;

namespace
{
constexpr int PatronSeal = 337, BoundPatronSeal = 551;

class MarketRulesTest : public testing::Test
{
protected:
    static void SetUpTestSuite() { SampleData::Load(); }
    ~MarketRulesTest() override { SampleData::Load(); }

    static void SetTax(float percentage)
    {
        SampleData::Load(SampleData::TextWithChange([percentage](Json &document) {
            document.at("SharedSettings").at("Settings").as_object()["PlayerShopTaxPercentage"] = percentage;
        }));
    }
};

MarketOfferNetwork Offer(const std::string &id, int itemId, int amount, int left, int items, int gold)
{
    return {.Id = id,
            .ItemId = itemId,
            .Price = 20,
            .OriginalFullAmount = amount,
            .AmountLeft = left,
            .ClaimableItems = items,
            .ReimbursedGold = gold};
}

std::string IdsOf(const MarketOffers &offers)
{
    std::string ids;
    for (const auto &place : offers.Places)
        ids += place ? place->Record.Id : "-";
    return ids;
}
} // namespace

TEST_F(MarketRulesTest, PriceButtonsTruncateInSinglePrecision)
{
    struct {
        int price, raised, lowered;
    } const cases[] = {{1, 2, 1},      {2, 3, 1},       {10, 11, 9},     {20, 21, 19},     {60, 62, 57},
                       {100, 104, 95}, {120, 125, 114}, {200, 209, 190}, {1000, 1050, 950}};
    for (const auto &[price, raised, lowered] : cases) {
        EXPECT_EQ(OfferPricing::RaiseByFivePercent(price), raised) << price;
        EXPECT_EQ(OfferPricing::LowerByFivePercent(price), lowered) << price;
    }
    EXPECT_EQ(OfferPricing::RaiseByFivePercent(2'147'483'647), 2'147'483'647);
}

TEST_F(MarketRulesTest, FormAndSaleRoundTheTaxDifferently)
{
    struct {
        float percentage;
        std::int64_t total;
        std::optional<std::int64_t> preview;
        std::int64_t received;
    } const cases[] = {
        {5, 300, 285, 285}, {5, 1, {}, 1},          {4, 30, 29, 29},
        {50, 1, {}, 1},     {2.3f, 1000, 977, 978}, {0, 1'000'000, {}, 1'000'000},
    };
    for (const auto &[percentage, total, preview, received] : cases) {
        SetTax(percentage);
        EXPECT_EQ(OfferPricing::PreviewAfterTax(total), preview) << percentage << " of " << total;
        EXPECT_EQ(TradeRules::GoldAfterTax(total), received) << percentage << " of " << total;
    }
}

TEST_F(MarketRulesTest, WarnsOfPricesFarFromTheAverage)
{
    EXPECT_FALSE(OfferPricing::IsExpensive(120, 100));
    EXPECT_TRUE(OfferPricing::IsExpensive(121, 100));
    EXPECT_FALSE(OfferPricing::IsCheap(80, 100));
    EXPECT_TRUE(OfferPricing::IsCheap(79, 100));
    EXPECT_TRUE(OfferPricing::IsExpensive(1, 0));
    EXPECT_FALSE(OfferPricing::IsCheap(1, 0));
}

TEST_F(MarketRulesTest, OffersKeepTheirSlotsUntilTheyAreFinished)
{
    MarketOffers offers;
    std::vector<MarketOfferNetwork> selling;
    for (const char *id : {"c", "d", "e", "f", "g", "h"})
        selling.push_back(Offer(id, Ore, 10, 5, 0, 0));
    offers.SetOffers({Offer("a", Plank, 10, 0, 10, 0), Offer("b", Plank, 10, 5, 0, 0)}, selling);
    EXPECT_EQ(IdsOf(offers), "abcdefgh") << "there are eight places";
    EXPECT_FALSE(offers.Add({true, Offer("z", Ore, 1, 1, 0, 0)}));

    offers.MarkAsCollected("a");
    offers.MarkAsCollected("c"); // is not finished and keeps its slot
    EXPECT_EQ(IdsOf(offers), "-bcdefgh");
    EXPECT_TRUE(offers.Add({true, Offer("z", Ore, 1, 1, 0, 0)}));
    EXPECT_EQ(IdsOf(offers), "zbcdefgh");

    selling.push_back(Offer("i", Ore, 10, 5, 0, 0));
    selling.push_back(Offer("j", Ore, 10, 5, 0, 0));
    selling.push_back(Offer("k", Ore, 10, 5, 0, 0));
    offers.SetOffers({}, selling);
    EXPECT_EQ(IdsOf(offers), "cdefghijk") << "the game data may have allowed more before";
    EXPECT_TRUE(offers.IsFull());
}

TEST_F(MarketRulesTest, CollectsWhatFitsAndSkipsTheRest)
{
    MarketOffers offers;
    offers.SetOffers({Offer("a", PatronSeal, 1, 0, 1, 7), Offer("b", Plank, 10, 4, 6, 0)},
                     {Offer("c", Ore, 10, 0, 0, 200), Offer("d", PatronSeal, 1, 0, 1, 0)});
    std::vector<ItemStack> taken;
    offers.CollectAll([&](const PlayerOffer &offer) {
        if (offer.Record.Id == "c")
            return false;
        std::ranges::copy(offer.GetUncollectedItems(), std::back_inserter(taken));
        return true;
    });
    EXPECT_EQ(taken, (std::vector<ItemStack>{{BoundPatronSeal, 1}, {Gold, 7}, {Plank, 6}, {PatronSeal, 1}}))
        << "a seal that was bought is bound, and one that was not sold is not";
    EXPECT_EQ(IdsOf(offers), "-bc-");
    EXPECT_TRUE(offers.Find("b")->GetUncollectedItems().empty());
    EXPECT_EQ(offers.Find("c")->Record.ReimbursedGold, 200);
}

TEST_F(MarketRulesTest, ACancelledOfferReturnsWhatIsLeft)
{
    PlayerOffer buying{true, Offer("a", Ore, 10, 7, 3, 5)}, selling{false, Offer("b", Ore, 10, 7, 0, 60)};
    buying.Cancel();
    selling.Cancel();
    EXPECT_EQ(buying.GetUncollectedItems(), (std::vector<ItemStack>{{Ore, 3}, {Gold, 145}}));
    EXPECT_EQ(selling.GetUncollectedItems(), (std::vector<ItemStack>{{Ore, 7}, {Gold, 60}}));
    EXPECT_TRUE(buying.IsFinished());
    EXPECT_EQ(selling.Record.Status, MarketOfferStatus::Aborted);
}

TEST_F(MarketRulesTest, ListsOnlyTradeableItems)
{
    const auto traded = TradeRules::GetTradedItems();
    EXPECT_GT(traded.size(), 50u);
    for (const auto *item : traded) {
        EXPECT_FALSE(item->CanNotBeTraded || item->Discontinued || item->ItemId == Gold) << item->Name;
        EXPECT_FALSE(item->IsCosmeticVariant()) << item->Name;
    }
}
