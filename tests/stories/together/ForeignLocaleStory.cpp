#include <QLocale>

#include <clocale>

#include "base/NumberFormat.h"
#include "data/market/TradeRules.h"
#include "engine/Application.h"
#include "screens/clan/ClanSearchPopup.h"
#include "screens/clan/GuildPage.h"
#include "screens/inventory/InventoryPage.h"
#include "screens/items/InventoryItemInteractionPopup.h"
#include "screens/market/PlayerMarketPage.h"
#include "screens/market/shops/ShopItemSelectionPopup.h"
#include "screens/market/shops/ViewPlayerShopPopup.h"
#include "tests/SampleItems.h"
#include "tests/stories/TwoGames.h"
#include "tests/stories/holiday/HolidayStory.h"
#include "ui/popups/OpenPopup.h"

using namespace SampleItems;

namespace
{
/// A locale, and what the player types there: numbers in the locale's format, and names in its language.
struct LocaleTexts {
    const char *Locale;
    const char *OneTenth;
    const char *InvalidNumber;
    const char *OneThousand;
    const char *GermanLanguage;
    const char *GlowcapName;
};

/// Runs the client in another locale than the server. A process has only one locale, so the client runs in a
/// second process.
class ForeignLocaleStory : public TwoGames<HolidayStory>, public testing::WithParamInterface<LocaleTexts>
{
protected:
    static constexpr int Glowcap = 69;

    void PlayInOtherLocale()
    {
        ASSERT_STREQ(std::setlocale(LC_CTYPE, nullptr), GetParam().Locale);
        Application::ApplyNumberFormat();
        ASSERT_NO_FATAL_FAILURE(ConnectToFirstProcess());
        OpenWebApiScreens();
        FindClans();
        FindItems();
        EnterAmounts();
        SpendGoldAndLanterns();
        ReportAndQuit();
    }

    /// Opens screens with data from the web API. The member names in its JSON are matched without regard to
    /// case, and Turkish has its own rules for the letter i.
    void OpenWebApiScreens()
    {
        Open(Content::PlayerMarket);
        auto &front = ActivePage<PlayerMarketPage>().front;
        ASSERT_TRUE(WaitUntil([&] { return !front.hotItems[0].loading.IsVisible(); }));
        EXPECT_NE(front.hotItems[0].item.Text(), "");
        TakeScreenshot("abroad-" + QString(GetParam().Locale).left(2));

        auto &shop = Popup<ViewPlayerShopPopup>();
        StartDetached(ViewPlayerShopPopup::Open("Sunniva"));
        ASSERT_TRUE(WaitUntil([&] { return shop.IsOpen(); }));
        ASSERT_GT(shop.itemSlots.Size(), 0u);
        EXPECT_NE(shop.itemSlots[0].item.Text(), "");
        game->popups.CloseAllActivePopups();
    }

    void FindClans()
    {
        Open(Content::Guild);
        auto &recruiting = ActivePage<GuildPage>().noClan.recruitingClans;
        EXPECT_TRUE(WaitUntil([&] { return recruiting.Size() > 0; }));
        auto &search = Popups::Open<ClanSearchPopup>();
        ASSERT_TRUE(WaitUntil([&] { return search.results.Size() == 12; }));
        search.language.Change(GetParam().GermanLanguage);
        Click(search.search);
        ASSERT_TRUE(WaitUntil([&] { return search.results.Size() == 2; }));
        EXPECT_EQ(search.results[0].language.Text(), Text("german"));
        game->popups.CloseAllActivePopups();
    }

    void FindItems()
    {
        Open(Content::Inventory);
        auto &grid = ActivePage<InventoryPage>().grid;
        grid.search.query.Change(GetParam().GlowcapName);
        Click(grid.search.search);
        ASSERT_EQ(grid.results.Size(), 1u);
        EXPECT_EQ(grid.results[0].Item()->ItemId, Glowcap);
        TakeScreenshot("abroad-search-" + QString(GetParam().Locale).left(2));

        TradedItemSearch market;
        for (const auto *item : TradeRules::GetTradedItems()) {
            const auto name = QString::fromStdString(item->GetLocalizedName(false));
            for (const auto &typed : {QLocale().toLower(name), QLocale().toUpper(name) + ' '})
                EXPECT_EQ(std::ranges::count(market.Find(typed.toStdString(), 999), item), 1)
                    << qPrintable(typed);
        }

        auto &shop = Popups::Open<ShopItemSelectionPopup>([](auto &&...) {});
        shop.filter.Change(GetParam().GlowcapName);
        AdvanceTime(0.1);
        EXPECT_EQ(shop.items.Size(), 1u);
        game->popups.CloseAllActivePopups();
    }

    void EnterAmounts()
    {
        auto &popup = Popups::Prepare<InventoryItemInteractionPopup>();
        popup.Initialize(ItemDatabase::GetItem(Ore), {});
        Click(popup.amount.field);
        Type(GetParam().OneThousand);
        EXPECT_EQ(popup.amount.Amount(), 1000);
        Type("0");
        EXPECT_EQ(popup.amount.Amount(), 10'000);
        game->popups.CloseAllActivePopups();
    }

    void SpendGoldAndLanterns()
    {
        OpenEvent();
        Click(Event().donate);
        auto &donation = Popup<HolidayEventDonationPopup>();
        Click(donation.amount);
        Type("12000");
        EXPECT_EQ(donation.amount.Text(), NumberFormat::Grouped(12'000));
        Click(donation.donate);
        Confirm();
        CloseMessage();
        EXPECT_EQ(Lanterns(), 3000);

        Click(Event().purchaseWithGold);
        auto &purchase = Popup<HolidayEventPurchaseCurrencyPopup>();
        EXPECT_TRUE(Has(purchase.info, GetParam().OneTenth)) << purchase.info.Text();
        for (const auto *invalidNumber : {GetParam().InvalidNumber, "1e3"}) {
            purchase.gold.Change(invalidNumber);
            EXPECT_EQ(purchase.receivedCurrency.Text(), "") << invalidNumber;
        }
        purchase.gold.SetText("");
        Click(purchase.gold);
        Type(GetParam().OneTenth);
        EXPECT_EQ(purchase.receivedCurrency.Text(), NumberFormat::Grouped(29'000));
        TakeScreenshot("abroad-gold-" + QString(GetParam().Locale).left(2));
        Click(purchase.purchase);
        Confirm();
        EXPECT_EQ(Lanterns(), 32'000);
    }
};
} // namespace

TEST_P(ForeignLocaleStory, AcceptsTextsAndNumbersAsTheyAreShown)
{
    if (IsSecondProcess())
        return PlayInOtherLocale();
    server->Bots.EnableHabits("market");
    Ann().Gold = 1'000'000;
    Ann().AddItem(Ore, 20'000);
    Ann().AddItem(Glowcap, 1);
    QProcess process;
    StartSecondProcess(process, Ann(), GetParam().Locale);
    ExpectSameStateAsSecondProcess(process, Ann());
}

INSTANTIATE_TEST_SUITE_P(
    From, ForeignLocaleStory,
    testing::Values(LocaleTexts{"en_US.UTF-8", "0.1", "0,1", "1,000", "GERMAN", "glowCAP "},
                    LocaleTexts{"de_DE.UTF-8", "0,1", "0.1", "1.000", "deutsch", "glimmKAPPE "},
                    LocaleTexts{"pl_PL.UTF-8", "0,1", "0-1", "1 000", "Niemiecki ", "świetlogrzyb"},
                    LocaleTexts{"tr_TR.UTF-8", "0,1", "0.1", "1.000", "ALMANCA", "ışıl"}),
    [](const auto &country) { return std::string(country.param.Locale, 2); });
