#include <gtest/gtest-spi.h>

#include <QQuickItem>

#include "engine/LocalizationManager.h"
#include "screens/items/PlayerUpgradedItemPopup.h"
#include "screens/player/LevelUpPopup.h"
#include "tests/SampleItems.h"
#include "tests/stories/MessageBar.h"
#include "tests/stories/Story.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"
#include "ui/popups/SoftPopupManager.h"

using ItemDatabase::GetItem;
using SampleItems::Spear;

namespace
{
bool IsFullyVisible(const QQuickItem &item)
{
    return !item.property("truncated").toBool() &&
           std::ranges::all_of(item.childItems(), [](const auto *child) { return IsFullyVisible(*child); });
}

struct MessagesStory : Story {
    static auto &Toasts() { return SoftPopupManager::Instance()->activeMessages; }
    static SoftMessagePopup &Newest() { return Toasts()[Toasts().Size() - 1]; }

    static void ShowInvitation(ToastOptions options = {})
    {
        Popups::ShowLocalizedToast("guild_invitation_title", "guild_invitation_body",
                                   {"Ysolde Farrow", "Lanternkeepers"}, std::move(options));
    }

    /// Expects that the messages are fully visible, do not overlap, and stay within `MessageBar`.
    void ExpectInMessageBar(const std::vector<const Widget *> &messages)
    {
        Window().grabWindow();
        const auto messageBar = MessageBar(Window()).adjusted(-1, -1, 1, 1);
        for (const auto *message : messages) {
            const auto *view = message->View();
            ASSERT_TRUE(view) << message->Text();
            const auto position = view->mapRectToScene(view->boundingRect());
            EXPECT_TRUE(messageBar.contains(position))
                << position.x() << ' ' << position.y() << ' ' << position.width();
            for (const auto *other : messages)
                EXPECT_TRUE(other == message || !other->Bounds().intersects(message->Bounds()));
        }
    }
};
} // namespace

TEST_F(MessagesStory, MessagesAreShownSideBySide)
{
    Play(AddPlayer("Ann"));
    for (const auto &[name, size, onPhone] :
         {std::tuple("desktop", QSize(1280, 720), false), std::tuple("phone", QSize(2000, 900), true),
          std::tuple("short-phone", QSize(1600, 900), true)}) {
        SCOPED_TRACE(name);
        if (onPhone)
            UsePhone();
        Window().resize(size);
        AdvanceTime(1);
        for (int i = 0; i < 12; ++i)
            ShowInvitation({.customAnimationTime = 60});
        Popups::Open<LevelUpPopup>(Skill::Exterminating, 98, 99);
        AdvanceTime(0.6);
        TakeScreenshot(QString("messages-") + name);
        auto &toasts = Toasts();
        ASSERT_EQ(toasts.Size(), 12u);
        const auto &level = Popup<LevelUpPopup>().panel;
        auto &older = toasts[9].window;
        ExpectInMessageBar({&level, &toasts[11].window, &toasts[10].window, &older});
        EXPECT_FALSE(toasts[0].window.IsDrawn()) << "the oldest toasts are hidden";
        EXPECT_TRUE(IsFullyVisible(*level.View()));
        EXPECT_TRUE(IsFullyVisible(*Newest().window.View()));

        EXPECT_FALSE(IsFullyVisible(*older.View()));
        Input().Touch(older.View()->mapToScene(older.View()->boundingRect().center()).toPoint());
        AdvanceTime(0.3);
        Window().grabWindow();
        EXPECT_TRUE(IsFullyVisible(*older.View())) << "a click shows the whole text";
        Input().Lift();
        AdvanceTime(0.3);
        EXPECT_EQ(toasts.Size(), 11u);

        Popups::Open<PlayerUpgradedItemPopup>("Brannoc Teel", GetItem(Spear));
        AdvanceTime(0.6);
        TakeScreenshot(QString("messages-with-an-item-") + name);
        ExpectInMessageBar({&level, &Popup<PlayerUpgradedItemPopup>().panel, &Newest().window});
        EXPECT_TRUE(!onPhone || IsFullyVisible(*Newest().window.View()));

        for (auto &toast : toasts)
            toast.Hide();
        AdvanceTime(6);
    }
}

TEST_F(MessagesStory, MessagesCanBeReadInEveryLanguageOnAShortPhone)
{
    Play(AddPlayer("Ann"));
    UsePhone();
    Window().resize(1600, 900);
    AdvanceTime(1); // toasts also wait for a moment after the sign-in
    for (int language = int(Language::English); language <= int(Language::Japanese); ++language) {
        ASSERT_TRUE(StepThrough(LocalizationManager::SetupLanguage(Language(language), true)));
        Popups::ShowLocalizedToast("shop", "received_gold_from_offline_sales",
                                   {"123.4K", 1234, GetItem(Spear)}); // the longest toast
        AdvanceTime(0.5);
        Window().grabWindow();
        EXPECT_TRUE(IsFullyVisible(*Newest().window.View())) << Newest().message.Text();

        ShowInvitation();
        Popups::Open<LevelUpPopup>(Skill::Exterminating, 98, 99);
        AdvanceTime(0.5);
        TakeScreenshot("messages-in-language-" + QString::number(language));
        EXPECT_TRUE(IsFullyVisible(*Newest().window.View())) << Newest().message.Text();
        EXPECT_TRUE(IsFullyVisible(*Popup<LevelUpPopup>().panel.View())) << Popup<LevelUpPopup>().text.Text();
        AdvanceTime(6);
    }
}

TEST_F(MessagesStory, ToastsEndWhileABannerMoves)
{
    Play(AddPlayer("Ann"));
    Window();
    for (int frame = 0; frame < 150; ++frame) {
        if (frame % 11 == 0)
            ShowInvitation();
        if (frame % 37 == 0)
            Popups::Open<LevelUpPopup>(Skill::Exterminating, 98, 99);
        AdvanceTime(0.05);
        // Handles posted events and then deletes the views of the toasts that have just ended, as the event
        // loop does, before the window updates its layout.
        QCoreApplication::sendPostedEvents();
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        Window().grabWindow();
    }
    EXPECT_TRUE(IsFullyVisible(*Newest().window.View()));
}

TEST_F(MessagesStory, AWidgetInTheMessageAreaFailsThePictureCheck)
{
    Play(AddPlayer("Ann"));
    Window().grabWindow();
    NavigationManager::Instance().allActivities.View()->parentItem()->setY(40);
    EXPECT_NONFATAL_FAILURE(ExpectNothingBehindMessages(Window()), "would cover");
}
