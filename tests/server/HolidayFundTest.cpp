#include "server/holiday/HolidayFund.h"
#include "engine/GameTime.h"
#include "messages/HolidayMessages.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "server/account/OfflineCatchUp.h"
#include "server/skilling/Tasks.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace std::chrono_literals;

namespace
{
constexpr int Lantern = 802;

class HolidayFundTest : public ServerTest
{
protected:
    HolidayFundTest()
    {
        // Not today, because the holiday event ends on 31 December.
        GameTime::Set(DateTime(2020, 7, 1, 12, 10));
        ada.AddItem(Lantern, 20'000);
        ada.Gold = 250'000;
        SignIn();
    }
    ~HolidayFundTest() override { GameTime::Reset(); }

    double Supply() { return server->HolidayFund.Supply(); }
};
} // namespace

TEST_F(HolidayFundTest, RejectsInvalidDonations)
{
    for (const int amount : {-10'000, 0, 9999, 20'001}) {
        client->Send(DonateCurrencyToHolidayEventMessage{.Amount = amount});
        EXPECT_EQ(client->Receive<ErrorMessage>().Error, ErrorType::GenericFailure) << amount;
    }
    EXPECT_EQ(ada.GetItemAmount(Lantern), 20'000);
    EXPECT_EQ(Supply(), 225'000);
    client->Send(DonateCurrencyToHolidayEventMessage{.Amount = 20'000});
    EXPECT_EQ(client->Receive<DonateCurrencyToHolidayEventMessage>().Amount, 20'000);
    EXPECT_EQ(Supply(), 245'000);
}

TEST_F(HolidayFundTest, SellsNoCurrencyWithoutEnoughGold)
{
    client->Send(PurchaseHolidayCurrencyMessage{.GoldSpent = 150'000});
    client->Send(PurchaseHolidayCurrencyMessage{.GoldSpent = 110'000});
    EXPECT_EQ(client->Receive<ErrorMessage>().Error, ErrorType::GenericFailure);
    client->Send(PurchaseHolidayCurrencyMessage{.GoldSpent = 99'999}); // no client sells so little
    EXPECT_EQ(client->Receive<ErrorMessage>().Error, ErrorType::InventoryMismatch);
    EXPECT_EQ(ada.Gold, 100'000);
    EXPECT_EQ(ada.GetItemAmount(Lantern), 20'000 + 43'500);
}

TEST_F(HolidayFundTest, PaysOutBankedExperienceOnce)
{
    ada.TutorialStage = FTUEStage::Completed;
    server->Tasks.Speed = 100;
    client->Send(StartTaskMessage{.TaskType = int(TaskType::Mining)});
    client->Await<CompleteTaskMessage>(0.005);
    for (const bool isPaid : {true, false}) {
        client->Send(ClaimPlayerBankedHolidayExperiencesMessage());
        EXPECT_NE(client->Await<ClaimPlayerBankedHolidayExperiencesMessage>().BankedExperiences->IsEmpty(),
                  isPaid);
    }
}

TEST_F(HolidayFundTest, DrainsEveryFullHour)
{
    GameTime::Set(GameTime::Now() + 49min);
    EXPECT_EQ(Supply(), 225'000);
    GameTime::Set(GameTime::Now() + 2h);
    EXPECT_EQ(Supply(), 220'000);
    server->Console.Run("holiday-supply 50500");
    server->Console.Run("holiday-hour");
    server->Console.Run("holiday-hour");
    EXPECT_EQ(Supply(), 49'500) << "below the first mark nothing drains";
    server->Console.Run("holiday-donate Runa 10000");
    EXPECT_EQ(Supply(), 59'500);
}

TEST_F(HolidayFundTest, BotsReplaceOnlyTheirOwnDonations)
{
    server->Bots.EnableHabits("holiday");
    for (const auto &[supply, expected] : {std::pair(49'500, 225'000), {250'000, 247'500}}) {
        server->HolidayFund.SetSupply(supply);
        Clock::Step(3601);
        EXPECT_EQ(Supply(), expected);
    }
}

TEST_F(HolidayFundTest, DrainsNothingAgainForOfflineProgress)
{
    server->Console.Run("holiday-supply 900000");
    ada.TutorialStage = FTUEStage::Completed;
    ada.Task = {TaskType::Mining, 0};
    ada.LastSeen = GameTime::Now() - 7 * 24h - 1h;
    auto snapshot = Snapshot(ada);
    server->OfflineCatchUp.CatchUp(ada, snapshot);
    EXPECT_TRUE(snapshot.SkillingOfflineProgress);
    EXPECT_EQ(Supply(), 900'000);
}

TEST_F(HolidayFundTest, DrainsOncePerHourAfterTheClockWasAhead)
{
    server->Console.Run("holiday-supply 900000");
    const auto now = GameTime::Now();
    GameTime::Set(now + 1h);
    EXPECT_EQ(Supply(), 891'000);
    for (const auto time : {now, now + 1h, now + 8 * 24h, now + 1h}) {
        GameTime::Set(time);
        EXPECT_EQ(Supply(), 891'000);
    }
    GameTime::Set(now + 2h);
    EXPECT_EQ(Supply(), 882'000);
}
