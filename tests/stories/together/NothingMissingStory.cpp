#include <sstream>

#include "messages/MessageType.h"
#include "messages/RaidMessages.h"
#include "session/MessageHandlers.h"
#include "tests/messages/Samples.h"
#include "tests/stories/Screenshot.h"
#include "ui/popups/HardPopup.h"

namespace
{
/// Checks that each message has a handler, each popup a screenshot test, and each page a tab. Exceptions are
/// listed with their reason.
class NothingMissingStory : public Story
{
};
} // namespace

TEST_F(NothingMissingStory, EveryMessageHasAHandler)
{
    const std::set<std::string> exceptions{
        "TogglePlayerSettingMessage", // the client sends the new value instead
        "PlayerUpgradedItemMessage",  // upgrades by other players change nothing for this one
    };
    int requests = 0, notices = 0;
    std::istringstream lines(Protocol);
    for (std::string text; std::getline(lines, text);) {
        std::istringstream line(text);
        std::string sender, name;
        int number = 0;
        line >> sender >> number >> name;
        if (exceptions.contains(name))
            continue;
        const MessageType type{number};
        if (sender == "request" || sender == "both") {
            ++requests;
            EXPECT_TRUE(server->GameServer.Handles(type))
                << "The practice server has no handler for " << name;
        }
        if (sender == "notice" || sender == "both") {
            ++notices;
            EXPECT_THROW(MessageHandlers::Add(type, [](auto &) {}), std::logic_error)
                << "No row for " << name;
        }
    }
    EXPECT_GT(requests, 100);
    EXPECT_GT(notices, 100);
}

TEST_F(NothingMissingStory, EveryPopupHasAScreenshotTest)
{
    const std::set exceptions{
        HardPopup::ShopPopup,          // the shop is a page
        HardPopup::PlayerTradingPopup, // players send items, and trade on the market
    };
    for (const auto &[name, number] : MembersOf<HardPopup>().All()) {
        const auto id = HardPopup(number);
        if (IsPopupObsolete(id) || exceptions.contains(id))
            continue;
        const auto *popup = game->popups.GetPopup(id);
        ASSERT_NE(popup, nullptr) << "No popup is registered for " << name;
        EXPECT_TRUE(Screenshot::AllViews().contains(popup->metaObject()->className()))
            << "No SCREENSHOT opens " << name;
    }
}

TEST_F(NothingMissingStory, EveryPageHasItsTab)
{
    const std::set exceptions{
        Content::None,
        Content::Housing,      // a clan's house has popups
        Content::Leaderboards, // opened as a popup
    };
    Play(AddPlayer("Ann"));
    auto &navigation = NavigationManager::Instance();
    for (const auto &[name, number] : MembersOf<Content>().All()) {
        const auto content = Content(number);
        if (exceptions.contains(content))
            continue;
        EXPECT_NO_THROW(TabOf(content));
        navigation.SelectTab(content);
        EXPECT_EQ(navigation.ActiveContent(), content) << name;
    }
}
