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
        // The fake desktop outlives the single test, so older records would be counted again.
        // Clearing the list also restarts the ids at 1, because Notify returns the size of the
        // list as the id.
        desktop.Shown.clear();
        desktop.Closed.clear();
    }
    ~DesktopTest() override
    {
        NotificationFile::Change([](auto &file) { file = {}; }); // makes a running reminder program end
        // Waits before the file is deleted, so that the reminder program of this test does not run
        // on into the next one.
        StepUntil([] { return !Reminder::IsRunning(); });
        PersistentData::Delete("Notifications");
    }

    /// Creates the notification backend like a newly started game.
    static std::unique_ptr<DesktopNotifications> StartGame()
    {
        auto backend = std::make_unique<DesktopNotifications>();
        // The service is found only after some frames. EXPECT instead of ASSERT, because ASSERT
        // cannot be used in a function that returns a value.
        EXPECT_TRUE(StepUntil([&] { return backend->HasNotificationService(); }));
        return backend;
    }
    static PendingNotification Notification(const std::string &group, const std::string &title,
                                            int milliseconds)
    {
        // The body contains markup characters, so that a test can check that they arrive escaped.
        // A negative number of milliseconds gives a notification that is already overdue.
        return {group, title, "<b>Tom & Jo", GameTime::Now() + std::chrono::milliseconds(milliseconds)};
    }

    FakeDesktop &desktop = FakeDesktop::Instance();
};
} // namespace

TEST_F(DesktopTest, ShowsNotificationsAfterTheGameHasEnded)
{
    auto game = StartGame();
    game->Change([](auto &pending) {
        // "Second" stands before "First" but is due later, so the expected order proves that the
        // time decides and not the place in the list.
        pending = {Notification("Ann", "Second", 1500), Notification("Ann", "First", 700),
                   Notification("Bo", "Never", 60'000)};
    });
    ASSERT_TRUE(StepUntil([] { return Reminder::IsRunning(); }));
    // The reminder program is already running here and must notice the removal. Otherwise it would
    // wait 60 seconds for "Never".
    game->Change([](auto &pending) {
        std::erase_if(pending, [](auto &notification) { return notification.Group == "Bo"; });
    });
    game.reset();

    ASSERT_TRUE(StepUntil([] { return !Reminder::IsRunning(); })) << "it has nothing left to do";
    EXPECT_EQ(desktop.Shown,
              (std::vector<std::string>{"First: &lt;b&gt;Tom &amp; Jo", "Second: &lt;b&gt;Tom &amp; Jo"}));

    // This new backend has not seen the notifications being shown, so it can close ids 1 and 2
    // only if they were stored outside the first backend.
    StartGame()->DismissAllDisplayed();
    EXPECT_TRUE(StepUntil([&] { return desktop.Closed == std::set{1U, 2U}; }));
}

TEST_F(DesktopTest, DropsNotificationsThatAreOverdue)
{
    // Written without the backend, so that the entry is already one second late when the game
    // starts.
    NotificationFile::Change([](auto &file) { file.Pending = {Notification("Bo", "Late", -1000)}; });
    StartGame()->Change([](auto &pending) { pending.push_back(Notification("Ann", "In time", 300)); });
    ASSERT_TRUE(StepUntil([&] { return !desktop.Shown.empty(); }));
    EXPECT_TRUE(desktop.Shown[0].starts_with("In time"));
}

TEST_F(DesktopTest, TreatsADamagedFileAsEmpty)
{
    PersistentData::Write("Notifications/notifications.json", "{\"Pending\":[{");
    StartGame()->Change([](auto &pending) {
        // The text breaks off inside an object. It must be read as an empty list, and the next
        // change must work as usual.
        EXPECT_TRUE(pending.empty());
        pending.push_back(Notification("Ann", "All the same", 100));
    });
    EXPECT_TRUE(StepUntil([&] { return !desktop.Shown.empty(); }));
}

TEST_F(DesktopTest, ShowsANotificationOnceWhenTheFileCannotBeWritten)
{
    NotificationFile::Change([](auto &file) { file.Pending = {Notification("Ann", "Once", 300)}; });
    // Simulates a full disk for the reminder program, which inherits a file size limit of 0 bytes. Ignoring
    // SIGXFSZ lets its writes fail without ending the program.
    const auto previousHandler = std::signal(SIGXFSZ, SIG_IGN);
    rlimit previousLimit;
    getrlimit(RLIMIT_FSIZE, &previousLimit);
    // Lowers only the soft limit. The hard limit stays, because without it a normal process could
    // not raise the soft limit again.
    const rlimit noSpace{0, previousLimit.rlim_max};
    setrlimit(RLIMIT_FSIZE, &noSpace);
    Reminder::Start();
    // The reminder program got its own copy of the limit when it started, so this restores only
    // the test process.
    setrlimit(RLIMIT_FSIZE, &previousLimit);
    std::signal(SIGXFSZ, previousHandler);
    ASSERT_TRUE(StepUntil([&] { return !desktop.Shown.empty(); }));
    // Counts only after the program has ended, so that a repeated notification would be noticed
    // too.
    EXPECT_TRUE(StepUntil([] { return !Reminder::IsRunning(); }));
    EXPECT_EQ(desktop.Shown.size(), 1u);
}

TEST_F(DesktopTest, FindsANotificationServiceThatStartsAfterTheGame)
{
    const QString service = "org.freedesktop.Notifications";
    // Gets the existing connection that FakeDesktop opened under this name. It owns the service
    // name, and only the owner can release it.
    QDBusConnection bus("desktop");
    ASSERT_TRUE(bus.unregisterService(service));
    const DesktopNotifications game;
    int frames = 0;
    StepUntil([&] { return ++frames > 200; }); // time for searches that find no notification service
    EXPECT_FALSE(game.HasNotificationService());
    // Later tests need the name as well, since the bus is shared.
    ASSERT_TRUE(bus.registerService(service));
    EXPECT_TRUE(StepUntil([&] { return game.HasNotificationService(); }, 1));
}

TEST_F(DesktopTest, KeepsTheScreenOnUntilReleased)
{
    ScreenSleep::Prevent(true);
    // The second call must not add a request: the count has to be back at 0 after a single
    // release.
    ScreenSleep::Prevent(true);
    EXPECT_TRUE(StepUntil([&] { return desktop.Inhibitions == 1; }));
    ScreenSleep::Prevent(false);
    EXPECT_TRUE(StepUntil([&] { return desktop.Inhibitions == 0; }));
}
