/*
 * Plays the holiday event as Ann against a practice server: donating and buying lanterns, claiming
 * banked experience, and following the event from its announcement to its end. GameTime::Set jumps
 * to another date, which decides whether an event takes place, while AdvanceTime and Clock::Step
 * let the interface run. After a jump the interface has to run before a test can expect it to
 * react, and Synchronize lets requests and answers arrive. Changes to the game data come before
 * Ann signs in.
 */
#include "tests/stories/holiday/HolidayStory.h"

#include "messages/HolidayMessages.h"
#include "screens/tutorial/FTUEPopup.h"
#include "state/skilling/TaskManager.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/SoftPopupManager.h"

using namespace std::chrono_literals;

namespace
{
/// Changes the date of the holiday event: it takes place on a day in June, from 12:00 to 14:00.
class HolidayCalendarStory : public HolidayStory
{
protected:
    // Lies in the next year, so it is in the future on whatever day the tests run. It is fixed
    // when the fixture is created and does not move when ScheduleEvent sets the clock into that
    // year.
    const DateTime noon{GameTime::Now().Year() + 1, 6, 10, 12};

    /// Schedules an event from noon to 14:00, and sets the clock to ten minutes before it.
    void ScheduleEvent(HolidayEvent type = HolidayEvent::Christmas)
    {
        GameTime::Set(noon - 10min);
        ChangeGameData([type](Json &document) {
            auto &info = document.at("HolidayEventInfoDocument").at("Items").at(0).as_object();
            info["EventType"] = int(type);
            // Start and end share the month, day and minute; only the hours, set below, differ.
            for (const char *end : {"Start", "End"}) {
                info[std::string(end) + "Month"] = 6;
                info[std::string(end) + "Day"] = 10;
                info[std::string(end) + "Minute"] = 0;
            }
            info["StartHour"] = 12;
            info["EndHour"] = 14;
        });
    }
    /// Sets the time, and waits until the header has checked again whether an event takes place.
    void AdvanceTo(DateTime time)
    {
        GameTime::Set(time);
        // The jump alone shows nothing, since the header notices the new time only at its next
        // check.
        AdvanceTime(10.1);
        Synchronize();
    }
};

// Writes one donor per line, so that a test can search for a name with its amount at any rank, and
// print the whole list on failure.
std::string List(const Rows<HolidayEventDonorEntry> &donors)
{
    std::string list;
    for (const auto &entry : donors)
        list += entry.donor.Text() + '\n';
    return list;
}
} // namespace

TEST_F(HolidayStory, ShowsDonationsToAllPlayers)
{
    // Ann needs a clan before she donates, so that the donation also counts for the clan in the
    // popup and in the list of top donors.
    server->Console.Run("clan-join Ann Tidewalkers");
    Play(Ann());
    TakeScreenshot("holiday-header");
    OpenEvent();
    ASSERT_TRUE(Event().IsOpen());
    EXPECT_NEAR(Event().progression.Value(), 0.278, 0.0005);
    EXPECT_TRUE(Has(Event().supplyDecrease, "225,000")) << Event().supplyDecrease.Text();
    EXPECT_TRUE(Has(Event().supplyDecrease, "2,500"));
    EXPECT_EQ(Lanterns(), 15'000);
    AdvanceTime(1);
    auto &toasts = SoftPopupManager::Instance()->activeMessages;
    ASSERT_EQ(toasts.Size(), 1u);
    EXPECT_TRUE(Has(toasts[0].message, "15,000"));
    TakeScreenshot("holiday-event");

    Click(Event().donate);
    auto &donation = Popup<HolidayEventDonationPopup>();
    EXPECT_EQ(donation.amount.Text(), "15,000");
    // The letter is dropped and the rest is grouped as 9,999, one less than the 10,000 that the
    // error names.
    donation.amount.Change("99a99");
    EXPECT_EQ(donation.amount.Text(), "9,999");
    EXPECT_NE(ClickAndReadError(donation.donate).find("10,000"), std::string::npos);
    // One more than she owns, so the error is about the lanterns and no longer about the smallest
    // donation.
    donation.amount.Change("15001");
    EXPECT_NE(ClickAndReadError(donation.donate).find(Text("frost_lantern")), std::string::npos);
    donation.amount.Change("0");
    EXPECT_EQ(ClickAndReadError(donation.donate), Text("invalid_amount"));
    donation.amount.Change("15000");
    Click(donation.donate);
    Confirm();
    EXPECT_TRUE(Message().find("15,000 frost lanterns") != std::string::npos) << Message();
    CloseMessage();
    Synchronize();
    EXPECT_FALSE(donation.IsActive());
    // The donation moves the bar from 0.278 to 0.289. The tolerance of 0.0005 is far smaller than
    // this step, so an unchanged bar would fail.
    EXPECT_NEAR(Event().progression.Value(), 0.289, 0.0005);
    EXPECT_TRUE(Has(Event().donatedCurrency, "15,000"));
    EXPECT_TRUE(Has(Event().currencyDonatedByClan, "15,000"));
    EXPECT_EQ(Lanterns(), 0);
    ExpectSynchronized();

    // Ann signs in a second time with no lanterns left, which is when the gift could wrongly be
    // repeated.
    StayOffline("Ann", 1min);
    game->popups.ClosePopupIfActive(HardPopup::LoginPopup);
    OpenEvent();
    EXPECT_EQ(Lanterns(), 0) << "the first lanterns are given only once";
    Click(Event().topDonors);
    Synchronize();
    auto &top = Popup<HolidayEventTopDonorsPopup>();
    ASSERT_TRUE(top.IsOpen());
    EXPECT_NE(List(top.players).find("Ann - 15,000"), std::string::npos) << List(top.players);
    EXPECT_NE(List(top.clans).find("Tidewalkers - 15,000"), std::string::npos) << List(top.clans);
    EXPECT_EQ(top.players[0].donor.Text(), "1. Torvald - 60,000");
}

TEST_F(HolidayStory, BuysLanterns)
{
    Ann().Gold = 150'000;
    // Fills the inventory with one of each item that is not equipment. Lanterns are left out
    // because the test counts them from zero.
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (item->EquipmentSlot == EquipmentSlot::None && itemId != Lantern &&
            itemId != ItemDatabase::GOLD_ITEM_ID)
            Ann().AddItem(itemId, 1);
    Play(Ann());
    OpenEvent();
    EXPECT_EQ(Lanterns(), 0) << "they do not fit";
    Click(Event().purchaseWithGold);
    auto &purchase = Popup<HolidayEventPurchaseCurrencyPopup>();
    ASSERT_TRUE(purchase.IsOpen());
    // Amounts are entered in millions: 0.1 stands for 100,000 gold, which buys 29,000 lanterns.
    Type("0.1");
    EXPECT_EQ(purchase.receivedCurrency.Text(), "29,000");
    EXPECT_EQ(ClickAndReadError(purchase.purchase), Text("inventory_is_full2"));

    // She has one of this item, so taking it frees a place in the inventory.
    const int removedItemId = Ann().Inventory.Items().front()->ItemId;
    server->Console.Run("take Ann " + std::to_string(removedItemId));
    Synchronize();
    // The open popup asks the server again within this time, and the first lanterns, which did not
    // fit before, are then given.
    AdvanceTime(31);
    Synchronize();
    EXPECT_EQ(Lanterns(), 15'000) << "now they fit";
    // This is 99,999.9 gold, just below the accepted 0.1; it must be refused and not rounded up.
    // The 0.2 below is a valid amount, but its 200,000 gold exceed her 150,000.
    purchase.gold.Change("0.0999999");
    EXPECT_EQ(ClickAndReadError(purchase.purchase), Text("invalid_amount"));
    purchase.gold.Change("0.2");
    EXPECT_EQ(ClickAndReadError(purchase.purchase), Text("not_enough_gold"));
    for (const auto *unreadable : {"", "1,5", "0.1 coins"}) {
        // Enters a valid amount first, so that an unreadable text which left the old amount in
        // force would be noticed.
        purchase.gold.Change("0.1");
        purchase.gold.Change(unreadable);
        EXPECT_EQ(ClickAndReadError(purchase.purchase), Text("invalid_amount")) << unreadable;
    }
    purchase.gold.Change("0.1");
    Click(purchase.purchase);
    Confirm();
    EXPECT_TRUE(Message().find("29,000") != std::string::npos) << Message();
    // The 15,000 first lanterns and the 29,000 bought ones. The price of 100,000 leaves 50,000 of
    // her 150,000 gold.
    EXPECT_EQ(Lanterns(), 44'000);
    EXPECT_EQ(PlayerData::Instance().Inventory.Gold(), 50'000);
    EXPECT_FALSE(purchase.IsActive());
    CloseMessage();
    ExpectSynchronized();

    // The gold decreases while the confirmation dialog is open.
    Ann().Gold += 50'000;
    // Client and server are changed alike by hand. She now has 100,000 gold, exactly the price.
    PlayerData::Instance().Inventory.AddGold(50'000, false);
    Click(Event().purchaseWithGold);
    purchase.gold.Change("0.1");
    Click(purchase.purchase);
    // One coin less leaves 99,999, after the amount was accepted and before it is confirmed, so
    // the gold has to be checked again on confirming.
    Ann().Gold -= 1;
    PlayerData::Instance().Inventory.RemoveGold(1);
    Confirm();
    EXPECT_EQ(Message(), Text("not_enough_gold"));
}

TEST_F(HolidayStory, ClaimsTheBankedExperience)
{
    Ann().SetLevel(Skill::Mining, 50); // high enough that no level-up popup opens
    const double before = Ann().Experiences.At(Skill::Mining);
    Play(Ann());
    TaskManager::Instance().RequestTask(TaskType::Mining, 0, false);
    Synchronize();
    // Mines in small steps until 50 ores are there, with the server following each step.
    while (Ann().GetItemAmount(1) < 50) {
        AdvanceTime(1);
        Synchronize();
    }
    OpenEvent();
    Click(Event().bankedExperience);
    auto &bank = Popup<HolidayEventGainedExperiencePopup>();
    ASSERT_EQ(bank.entries.Size(), 1u);
    EXPECT_EQ(bank.entries[0].gain.Text(), "11");
    TakeScreenshot("holiday-bank");
    Click(bank.claim);
    Synchronize();
    EXPECT_EQ(Message(), Text("holiday_event_experiences_claimed"));
    EXPECT_FALSE(bank.gainedExperience.IsVisible());
    EXPECT_EQ(bank.entries.Size(), 0u);
    // The 50 ores gave 11 experience each, 550 in all, and the bank adds its 11, which is 2
    // percent of that. The comparison is not exact because the mining goes on.
    EXPECT_GE(PlayerData::Instance().Skills.GetExperience(Skill::Mining), before + 50 * 11 + 11);
    ExpectSynchronized();
    CloseMessage();
    TakeScreenshot("holiday-bank-empty");
    bank.Close();
    // Opens the popup anew to see that claimed experience does not come back.
    Click(Event().bankedExperience);
    EXPECT_EQ(bank.entries.Size(), 0u);
}

TEST_F(HolidayStory, CompletesADonationOnAnotherPage)
{
    Play(Ann());
    OpenEvent();
    Click(Event().donate);
    Click(Popup<HolidayEventDonationPopup>().donate);
    Click(Popup<ConfirmationPopup>().accept);
    // Leaving the page closes the event's popup before the answer is awaited. The donation must
    // still be completed and reported.
    Open(Content::Inventory);
    Synchronize();
    AdvanceTime(0.5);
    EXPECT_FALSE(Event().IsActive());
    EXPECT_EQ(Lanterns(), 0);
    EXPECT_TRUE(Message().find("15,000") != std::string::npos) << Message();
}

TEST_F(HolidayCalendarStory, ShowsTheEventFromBeginningToEnd)
{
    ScheduleEvent();
    Play(Ann());
    AdvanceTo(noon - 5min);
    EXPECT_FALSE(HeaderButtonOfEvent().IsVisible());
    AdvanceTo(noon + 1s);
    EXPECT_TRUE(HeaderButtonOfEvent().IsVisible());
    EXPECT_NE(Message().find(Text("christmas_title")), std::string::npos);
    CloseMessage();

    int requests = 0;
    // Counts the matching messages that the client sends: opening the popup sends one, and the
    // open popup sends another within 31 seconds.
    const auto counting = NetworkClient::OnSending.Subscribe([&requests](std::string_view text) {
        requests += text.find("\"MsgType\":195") != std::string_view::npos;
    });
    const double opened = Clock::Now();
    OpenEvent();
    EXPECT_EQ(requests, 1);
    AdvanceTime(31);
    Synchronize();
    EXPECT_EQ(requests, 2);
    GameTime::Set(noon + 1h + 5s);
    AdvanceTime(30);
    Synchronize();
    EXPECT_TRUE(Has(Event().supplyDecrease, "222,500")) << Event().supplyDecrease.Text();

    // Leaves a second popup open on top, to see that it is closed together with the event's popup.
    Click(Event().donate);
    // The popup stays open for at least 1770 seconds. The 31 seconds after the loop lead past
    // 1800, half an hour after opening, and by then it has closed by itself.
    for (; Clock::Now() < opened + 1770; Synchronize()) {
        ASSERT_TRUE(Event().IsOpen()) << Clock::Now() - opened;
        Clock::Step(20);
    }
    AdvanceTime(31);
    EXPECT_FALSE(Event().IsActive());
    EXPECT_FALSE(Popup<HolidayEventDonationPopup>().IsActive());

    // One minute after the end the popup can still be opened, but donating is refused.
    GameTime::Set(noon + 2h + 1min);
    // Clicks directly, so that the test can see that the popup waits for the server's answer
    // before it opens.
    HeaderButtonOfEvent().click();
    EXPECT_FALSE(Event().IsActive()) << "no response has arrived";
    Synchronize();
    AdvanceTime(0.6);
    ASSERT_TRUE(Event().IsOpen());
    EXPECT_EQ(ClickAndReadError(Event().donate), Text("holiday_event_interaction_but_event_ended"));
    EXPECT_FALSE(Has(Event().supplyDecrease, "50,000,000")) << "the supply decreases by less";
    TakeScreenshot("holiday-event-ended");
    Event().Close();
    server->GameServer.Notify(Ann(), HolidayEventStatusMessage{.CurrentSupply = 1000});
    Synchronize();
    EXPECT_FALSE(Event().IsActive()) << "the message was unsolicited";

    // At 61 minutes after the end, opening is refused with a message.
    GameTime::Set(noon + 3h + 1min);
    OpenEvent();
    EXPECT_FALSE(Event().IsActive());
    EXPECT_EQ(Message(), Text("holiday_event_has_ended_force_close"));
    CloseMessage();

    // Two weeks after the end, the button in the header disappears as well.
    AdvanceTo(noon + 2h + std::chrono::days(14));
    EXPECT_EQ(Message(), Text("holiday_event_has_ended"));
    EXPECT_FALSE(HeaderButtonOfEvent().IsVisible());
}

TEST_F(HolidayStory, UpdatesItsPopupAtNewYear)
{
    GameTime::Set(DateTime(2026, 12, 31, 23, 58, 50));
    Play(Ann());
    OpenEvent();
    GameTime::Set(DateTime(2026, 12, 31, 23, 59, 30));
    AdvanceTime(2);
    EXPECT_EQ(Event().eventEnding.Text(), Text("event_ending_when_supply_drains_out"));
    // Crosses into the new year with the popup open. Its next refresh has to show an ending almost
    // a year ahead, and the countdown to the refresh must not be stuck at zero.
    GameTime::Set(DateTime(2027, 1, 1, 0, 0, 5));
    AdvanceTime(31);
    Synchronize();
    EXPECT_TRUE(Has(Event().eventEnding, "364")) << Event().eventEnding.Text();
    EXPECT_FALSE(Has(Event().refresh, " 0s")) << Event().refresh.Text();
}

TEST_F(HolidayCalendarStory, AnEventIsAnnouncedAfterTheTutorial)
{
    ScheduleEvent();
    Ann().TutorialStage = FTUEStage::BeginTutorialStage;
    Window();
    EnterGame(Ann());
    // The header first sees the time before the event and then the beginning, so there is
    // something to announce while the tutorial is still open.
    AdvanceTo(noon - 5min);
    AdvanceTo(noon + 1s);
    EXPECT_EQ(Message(), "");
    Click(Popup<FTUEPopup>().declineTutorial);
    Click(Popup<ConfirmationPopup>().accept);
    Synchronize();
    // The announcement held back during the tutorial appears with the next check of the header.
    AdvanceTime(10.1);
    EXPECT_NE(Message().find(Text("christmas_title")), std::string::npos) << Message();
    EXPECT_TRUE(HeaderButtonOfEvent().IsVisible());
}

TEST_F(HolidayStory, ClosesThePopupWhenItsDataIsInvalid)
{
    ChangeGameData([](Json &document) {
        // Leaves only nine milestones, which the popup does not accept. It has to close
        // completely, because a remaining background would cover the game.
        document.at("HolidayEventInfoDocument").at("Items").at(0).at("Milestones").as_array().resize(9);
    });
    Play(Ann());
    OpenEvent();
    EXPECT_FALSE(Event().IsActive());
    EXPECT_FALSE(game->popups.PopupIsActive(HardPopup::HolidayEventPopup));
    EXPECT_FALSE(game->popups.Background()->IsActive());
}

TEST_F(HolidayStory, ClosingThePopupEndsTheLoadingOfDonors)
{
    Play(Ann());
    OpenEvent();
    // The click is followed by no waiting, so the donors are still loading when the event is
    // closed. Their late answer must not open the list, and the loading popup must not stay.
    Event().topDonors.click();
    ASSERT_TRUE(game->popups.PopupIsActive(HardPopup::LoadingPopup));
    Event().Close();
    Synchronize();
    AdvanceTime(0.5); // far less than the request's timeout
    EXPECT_FALSE(game->popups.PopupIsActive(HardPopup::LoadingPopup));
    EXPECT_FALSE(Popup<HolidayEventTopDonorsPopup>().IsActive());
}

TEST_F(HolidayStory, BanksExperienceOffline)
{
    Ann().Task = PlayerTask{TaskType::Mining, 0};
    Ann().LastSeen = GameTime::Now() - 1h;
    Play(Ann());
    OpenEvent();
    Event().bankedExperience.click();
    auto &bank = Popup<HolidayEventGainedExperiencePopup>();
    ASSERT_EQ(bank.entries.Size(), 1u);
    // 900 ores at 11 experience give 9,900, and 2 percent of that is 198.
    EXPECT_EQ(bank.entries[0].gain.Text(), "198") << "900 ores";
}

TEST_F(HolidayCalendarStory, EachEventHasItsOwnAppearance)
{
    for (const auto event :
         {HolidayEvent::Halloween, HolidayEvent::Christmas, HolidayEvent::Valentines, HolidayEvent::Easter}) {
        ScheduleEvent(event);
        // The server is replaced after the game data has changed, so that it starts with the event
        // of this round.
        server.reset();
        StartServer();
        StartGame();
        // ScheduleEvent has set the clock to before the beginning, so it is moved into the event
        // before Ann signs in.
        GameTime::Set(noon + 1min);
        server->Console.Run("holiday-supply 40000");
        Play(Ann());
        const auto name = "holiday-" + QString::fromStdString(EnumName(event));
        OpenEvent();
        ASSERT_TRUE(Event().IsOpen());
        TakeScreenshot(name);
        UsePhone();
        TakeScreenshot(name + "-phone");
        QuitGame();
    }
}
