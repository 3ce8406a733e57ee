#include <gtest/gtest.h>

#include <QDBusConnection>

#include <csignal>
#include <sys/resource.h>

#include "engine/GameTime.h"
#include "engine/PersistentData.h"
#include "engine/ScreenSleep.h"
#include "engine/notifications/DesktopNotifications.h"
#include "engine/notifications/NotificationFile.h"
#include "engine/notifications/Reminder.h"
#include "tests/StepUntil.h"
#include "tests/app/FakeDesktop.h"

namespace
{
class DesktopTest : public testing::Test
{
protected:
    DesktopTest()
    {
        desktop.Shown.clear();
        desktop.Closed.clear();
    }
    ~DesktopTest() override
    {
        NotificationFile::Change([](auto &file) { file = {}; }); // makes a running reminder program end
        StepUntil([] { return !Reminder::IsRunning(); });
        PersistentData::Delete("Notifications");
    }

    /// Creates the notification backend like a newly started game.
    static std::unique_ptr<DesktopNotifications> StartGame()
    {
        auto kit = std::make_unique<DesktopNotifications>();
        EXPECT_TRUE(StepUntil([&] { return kit->HasPlatform(); }));
        return kit;
    }
    static PendingNotification Notice(const std::string &group, const std::string &title, int milliseconds)
    {
        return {group, title, "<b>Tom & Jo", GameTime::Now() + std::chrono::milliseconds(milliseconds)};
    }

    FakeDesktop &desktop = FakeDesktop::Instance();
};
} // namespace

TEST_F(DesktopTest, ShowsNoticesAfterTheGameHasEnded)
{
    auto game = StartGame();
    game->Change([](auto &pending) {
        pending = {Notice("Ann", "Second", 1500), Notice("Ann", "First", 700), Notice("Bo", "Never", 60'000)};
    });
    ASSERT_TRUE(StepUntil([] { return Reminder::IsRunning(); }));
    game->Change(
        [](auto &pending) { std::erase_if(pending, [](auto &notice) { return notice.Group == "Bo"; }); });
    game.reset();

    ASSERT_TRUE(StepUntil([] { return !Reminder::IsRunning(); })) << "it has nothing left to do";
    EXPECT_EQ(desktop.Shown,
              (std::vector<std::string>{"First: &lt;b&gt;Tom &amp; Jo", "Second: &lt;b&gt;Tom &amp; Jo"}));

    StartGame()->DismissAllDisplayed();
    EXPECT_TRUE(StepUntil([&] { return desktop.Closed == std::set{1U, 2U}; }));
}

TEST_F(DesktopTest, DropsWhatFellDueWhileNobodyWatched)
{
    NotificationFile::Change([](auto &file) { file.Pending = {Notice("Bo", "Late", -1000)}; });
    StartGame()->Change([](auto &pending) { pending.push_back(Notice("Ann", "In time", 300)); });
    ASSERT_TRUE(StepUntil([&] { return !desktop.Shown.empty(); }));
    EXPECT_TRUE(desktop.Shown[0].starts_with("In time"));
}

TEST_F(DesktopTest, TakesADamagedFileForAnEmptyOne)
{
    PersistentData::Write("Notifications/notifications.json", "{\"Pending\":[{");
    StartGame()->Change([](auto &pending) {
        EXPECT_TRUE(pending.empty());
        pending.push_back(Notice("Ann", "All the same", 100));
    });
    EXPECT_TRUE(StepUntil([&] { return !desktop.Shown.empty(); }));
}

TEST_F(DesktopTest, ShowsANoticeOnceThoughNothingCanBeWritten)
{
    NotificationFile::Change([](auto &file) { file.Pending = {Notice("Ann", "Once", 300)}; });
    // The reminder program inherits the signal handling and the file size limit.
    const auto usualEnd = std::signal(SIGXFSZ, SIG_IGN);
    rlimit usual;
    getrlimit(RLIMIT_FSIZE, &usual);
    const rlimit full{0, usual.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    Reminder::Start();
    setrlimit(RLIMIT_FSIZE, &usual);
    std::signal(SIGXFSZ, usualEnd);
    ASSERT_TRUE(StepUntil([&] { return !desktop.Shown.empty(); }));
    EXPECT_TRUE(StepUntil([] { return !Reminder::IsRunning(); }));
    EXPECT_EQ(desktop.Shown.size(), 1u);
}

TEST_F(DesktopTest, FindsADesktopThatStartsAfterTheGame)
{
    const QString service = "org.freedesktop.Notifications";
    QDBusConnection bus("desktop");
    ASSERT_TRUE(bus.unregisterService(service));
    const DesktopNotifications game;
    int frames = 0;
    StepUntil([&] { return ++frames > 200; }); // time for searches that find no notification service
    EXPECT_FALSE(game.HasPlatform());
    ASSERT_TRUE(bus.registerService(service));
    EXPECT_TRUE(StepUntil([&] { return game.HasPlatform(); }, 1));
}

TEST_F(DesktopTest, KeepsTheScreenAwakeUntilItMaySleep)
{
    ScreenSleep::Prevent(true);
    ScreenSleep::Prevent(true);
    EXPECT_TRUE(StepUntil([&] { return desktop.Inhibitions == 1; }));
    ScreenSleep::Prevent(false);
    EXPECT_TRUE(StepUntil([&] { return desktop.Inhibitions == 0; }));
}
