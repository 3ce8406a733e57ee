#include <QQuickItem>
#include <QSignalSpy>

#include "data/inventory/InventoryLimits.h"
#include "engine/LocalizationManager.h"
#include "messages/ClanEventMessages.h"
#include "messages/RaidMessages.h"
#include "screens/clan/GuildPage.h"
#include "screens/combat/CombatActiveStaticPopup.h"
#include "screens/menu/ExpandedActivitiesPopup.h"
#include "screens/player/ProfilePanel.h"
#include "screens/skilling/LoginPopup.h"
#include "screens/skilling/TaskBanner.h"
#include "state/ActivityManager.h"
#include "state/clanevents/ClanBossParty.h"
#include "state/clanevents/ClanEventParty.h"
#include "state/combat/CombatTeamManager.h"
#include "state/combat/FightManager.h"
#include "state/raids/RaidManager.h"
#include "state/raids/RaidsLobbyManager.h"
#include "state/skilling/TaskManager.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"

using namespace std::chrono_literals;
using namespace SampleItems;

namespace
{
bool IsCutOff(const QQuickItem &item)
{
    return item.isVisible() &&
           (item.property("truncated").toBool() ||
            std::ranges::any_of(item.childItems(), [](auto *part) { return IsCutOff(*part); }));
}

/// The banner shows the current activity, or why the player is idle.
class TaskBannerStory : public Story
{
protected:
    void PlayWith(std::int64_t ore, std::int64_t tin)
    {
        ann.AddItem(Ore, ore);
        ann.AddItem(Tin, tin);
        Play(ann);
    }
    void Start(TaskType type)
    {
        TaskManager::Instance().RequestTask(type, 0, false);
        ASSERT_TRUE(WaitUntil([] { return TaskManager::Instance().ActiveTask.has_value(); }));
    }
    TaskBanner &Banner() { return GetViewModel<TaskBanner>(); }
    /// Returns the banner's text, such as "Resting: Choose what to do".
    std::string BannerText()
    {
        Clock::Step(0); // the banner is updated once per frame
        return Banner().task.Text() + ": " + Banner().note.Text();
    }
    static std::string ActiveTabs()
    {
        std::string names;
        for (const NavigationTab &tab : NavigationManager::Instance().tabs)
            if (tab.running.IsVisible())
                names += EnumName(tab.ContentType());
        return names;
    }
    int FramesIn(double seconds)
    {
        AdvanceTime(1);
        const QSignalSpy frames(&Window(), &QQuickWindow::frameSwapped);
        AdvanceTime(seconds);
        return int(frames.size());
    }

    Player &ann = AddPlayer("Ann");
};
} // namespace

TEST_F(TaskBannerStory, ShowsTheActivityAndWhyItEnded)
{
    PlayWith(9, 1);
    Open(Content::LocalMarket);
    EXPECT_EQ(BannerText(), "Resting: Choose what to do");
    Click(Banner().openPage);
    EXPECT_TRUE(Popup<ExpandedActivitiesPopup>().IsOpen());
    Type("\x1b");

    Start(TaskType::Smelting);
    EXPECT_EQ(BannerText(), "Bronze bar: Smelting");
    EXPECT_EQ(ActiveTabs(), "Smelting");
    TakeScreenshot("banner-at-work");

    AdvanceTime(3.6);
    ASSERT_TRUE(WaitUntil([] { return !TaskManager::Instance().ActiveTask; }));
    EXPECT_EQ(BannerText(), "Resting: Out of tin ore");
    EXPECT_EQ(ActiveTabs(), "");
    Open(Content::HomePage);
    EXPECT_EQ(ActivePage<ProfilePanel>().activity.Text(), "Resting: Out of tin ore");
    TakeScreenshot("banner-at-rest");
    server->Console.Run("event-offer mining 30");
    Synchronize();
    game->popups.CloseAllActivePopups();
    Clock::Step(0);
    EXPECT_EQ(ActivePage<ProfilePanel>().activity.Text(), "Resting: Out of tin ore")
        << "an invitation does not start an activity";
    Click(Banner().openPage);
    EXPECT_EQ(NavigationManager::Instance().ActiveContent(), Content::Smelting);

    server->Console.Run("give Ann tin_ore 1");
    Synchronize();
    EXPECT_EQ(BannerText(), "Resting: Choose what to do") << "the materials are available again";
}

TEST_F(TaskBannerStory, ShowsWhyATaskEndedOffline)
{
    PlayWith(60, 30);
    Start(TaskType::Smelting);
    StayOffline("Ann", 5h);
    EXPECT_EQ(Popup<LoginPopup>().ended.Text(), "Bronze bar has stopped. Out of tin ore");
    EXPECT_EQ(BannerText(), "Resting: Out of tin ore");
    Window();
    TakeScreenshot("banner-coming-back");
    UsePhone();
    TakeScreenshot("banner-coming-back-phone");
    Popup<LoginPopup>().close.click();

    Start(TaskType::Mining);
    StayOffline("Ann", 9h);
    EXPECT_FALSE(Popup<LoginPopup>().ended.IsVisible());
    EXPECT_EQ(BannerText(), "Copper ore: Mining");
}

TEST_F(TaskBannerStory, ShowsThatATaskHasFilledItsSlot)
{
    constexpr int seed = 9, dustbean = 10;
    ann.AddItem(seed, 100);
    ann.AddItem(dustbean, InventoryLimits::MaxStack() - 10); // each harvest gives three
    Play(ann);
    Start(TaskType::Farming);
    StayOffline("Ann", 5h);
    EXPECT_EQ(Popup<LoginPopup>().ended.Text(), "Dustbean has stopped. Inventory full");
    EXPECT_EQ(BannerText(), "Resting: Inventory full");
}

TEST_F(TaskBannerStory, ReturnsToALobbyThatWaitsForPlayers)
{
    server->Console.Run("clan-join Ann Lanternkeepers");
    Play(ann);
    Window();
    struct Case {
        std::function<void()> Gather;
        Content Page;
        const char *Banner;
        std::function<void()> Leave;
    };
    const Case cases[] = {
        {[] {
             FightManager::Instance().Setup(*TaskManager::Instance().FindTask(TaskType::Combat, 0));
             CombatTeamManager::Instance().CreateTeam();
         },
         Content::Combat, "Turkey: Waiting for others", [] { FightManager::Instance().EndCombat(true); }},
        {[] { NetworkClient::SendData(CreateRaidsLobbyMessage{.RaidType = RaidType::ReckoningOfTheGods}); },
         Content::Raids, "Raid: Waiting for others",
         [] { NetworkClient::SendData(LeaveRaidLobbyMessage()); }},
        {[] {
             NetworkClient::SendData(
                 JoinClanBossFightMessage{.BossType = ClanEventBossType::MalignantSpider});
         },
         Content::Guild, "Malignant spider: Waiting for others", [] { ClanBossParty::Instance().Leave(); }},
        {[] { NetworkClient::SendData(JoinClanEventMessage{.EventType = ClanEventType::Gathering}); },
         Content::Guild, "Clan event: Waiting for others", [] { ClanEventParty::Instance().Leave(); }},
    };
    for (const auto &[gather, page, banner, leave] : cases) {
        SCOPED_TRACE(banner);
        gather();
        ASSERT_TRUE(WaitUntil(ActivityManager::IsWaitingForOthers));
        Open(Content::HomePage);
        EXPECT_EQ(BannerText(), banner);
        EXPECT_EQ(ActivePage<ProfilePanel>().activity.Text(), banner);
        TakeScreenshot("banner-waiting-" + QString::number(int(page)));
        Click(Banner().openPage);
        EXPECT_EQ(NavigationManager::Instance().ActiveContent(), page);
        if (auto *clan = dynamic_cast<GuildPage *>(NavigationManager::Instance().ActivePage()))
            EXPECT_TRUE(clan->events.party.IsActive() || clan->bosses.party.IsActive());
        leave();
        ASSERT_TRUE(WaitUntil([] { return !ActivityManager::Current(); }));
        EXPECT_EQ(BannerText(), "Resting: Choose what to do");
    }
}

TEST_F(TaskBannerStory, ShowsThatARaidEndedOffline)
{
    Play(ann);
    NetworkClient::SendData(CreateRaidsLobbyMessage{.RaidType = RaidType::ReckoningOfTheGods});
    ASSERT_TRUE(WaitUntil([] { return RaidsLobbyManager::IsInRaidParty(); }));
    NetworkClient::SendData(StartRaidPhaseMessage());
    ASSERT_TRUE(WaitUntil([] { return RaidManager::Instance().IsInRaid(); }));
    StayOffline("Ann", 5h);
    EXPECT_EQ(Popup<LoginPopup>().ended.Text(), "Raid: Ended while you were away");
    Window();
    TakeScreenshot("welcome-after-a-raid");
    StayOffline("Ann", 5h);
    EXPECT_FALSE(Popup<LoginPopup>().ended.IsVisible()) << "the reason is shown only once";
}

TEST_F(TaskBannerStory, IsVisibleOnEveryPage)
{
    Play(ann);
    Window();
    ASSERT_TRUE(StepUntil([&] { return Banner().banner.IsDrawn(); }));
    Start(TaskType::Mining);
    for (const bool onPhone : {false, true}) {
        if (onPhone)
            UsePhone();
        const QRectF window(0, 0, onPhone ? 1080 : 1280, onPhone ? 486 : 720);
        const auto expectInSight = [&](const Widget &banner) {
            EXPECT_TRUE(banner.IsDrawn());
            EXPECT_TRUE(window.contains(banner.Bounds()));
        };
        for (const ContentPage &page : NavigationManager::Instance().contentPages) {
            SCOPED_TRACE(EnumName(page.ContentType()));
            NavigationManager::Instance().SelectTab(page.ContentType());
            AdvanceTime(0.3);
            expectInSight(Banner().banner);
        }

        Open(Content::Combat);
        auto &fight = FightManager::Instance();
        fight.Setup(*TaskManager::Instance().FindTask(TaskType::Combat, 0));
        AdvanceTime(0.3);
        expectInSight(Banner().banner);
        TakeScreenshot(onPhone ? "banner-lobby-phone" : "banner-lobby");
        fight.ClearCombatLogic();
    }

    auto &fight = FightManager::Instance();
    fight.Setup(*TaskManager::Instance().FindTask(TaskType::Combat, 0));
    fight.SendCombatRequestToServer();
    ASSERT_TRUE(WaitUntil([&] { return fight.IsRunning(); }));
    Open(Content::Exterminating);
    EXPECT_TRUE(CombatActiveStaticPopup::Instance().banner.IsDrawn());
    EXPECT_FALSE(Banner().banner.IsDrawn()) << "the fight's own banner is shown instead";
    TakeScreenshot("banner-fight-phone");
}

TEST_F(TaskBannerStory, RendersNothingDuringATaskOnAnotherPage)
{
    Play(ann);
    Window();
    Open(Content::LocalMarket);
    AdvanceTime(10); // until the toasts of the sign-in have closed
    Start(TaskType::Mining);
    EXPECT_EQ(FramesIn(2), 0); // the first ore comes after four seconds
    Open(Content::Mining);
    EXPECT_GT(FramesIn(2), 0) << "the page has a moving progress bar";
}

TEST_F(TaskBannerStory, FitsLongWords)
{
    Play(ann);
    UsePhone();
    Open(Content::Inventory); // the banner is narrowest on this page
    ASSERT_TRUE(StepUntil([&] { return Banner().banner.IsDrawn(); }));
    auto &tasks = TaskManager::Instance();
    const auto speak = [](Language language) {
        ASSERT_TRUE(StepThrough(LocalizationManager::SetupLanguage(language, true)));
    };
    for (const auto language : {Language::German, Language::Finnish, Language::Russian, Language::Polish}) {
        speak(language);
        for (const auto &[type, tasksOfType] : tasks.Tasks)
            for (const auto &[id, task] : tasksOfType) {
                if (task->Costs.empty() || task->IsCombatTask())
                    continue;
                tasks.StartTask(type, id);
                tasks.TryCancelActiveTask();
                AdvanceTime(0.05);
                EXPECT_FALSE(IsCutOff(*Banner().banner.View())) << Banner().note.Text();
            }
    }
    speak(Language::English);
}
