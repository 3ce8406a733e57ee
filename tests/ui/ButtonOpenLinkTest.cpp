#include <gtest/gtest.h>

#include "engine/DeploymentConfig.h"
#include "engine/WebLink.h"
#include "tests/Browser.h"
#include "tests/LogLines.h"
#include "ui/popups/ButtonOpenLink.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/PopupManager.h"

namespace
{
class ButtonOpenLinkTest : public testing::Test
{
protected:
    ButtonOpenLinkTest()
    {
        SetActiveDeployment({.StoreUrl = "https://game.example/store", .RedditUrl = "file:///bin/sh"});
        popups.SetActive(true);
    }

    Browser browser;
    PopupManager popups;
    ButtonOpenLink button;
};
} // namespace

TEST_F(ButtonOpenLinkTest, OpensThePageImmediatelyOrAfterConfirmation)
{
    button.Url = &DeploymentInfo::StoreUrl;
    button.click();
    EXPECT_EQ(browser.Opened, std::vector<std::string>{"https://game.example/store"});

    button.ConfirmationKey = "are_you_sure";
    button.click();
    // This click has only opened the question; the page follows when the player accepts.
    EXPECT_EQ(browser.Opened.size(), 1);
    popups.GetPopup<ConfirmationPopup>()->accept.click();
    EXPECT_EQ(browser.Opened.size(), 2);
}

TEST_F(ButtonOpenLinkTest, LogsAWarningWithoutAnAddress)
{
    const LogLines log;
    button.SetText("Store");
    button.click();
    button.Url = &DeploymentInfo::TwitterUrl;
    button.click();
    EXPECT_TRUE(browser.Opened.empty());
    // One warning is for the button without any `Url`, the other for an address that the
    // deployment leaves empty.
    EXPECT_EQ(log.Count("Button 'Store' clicked but it does not have an URL set!"), 2);
}

TEST_F(ButtonOpenLinkTest, ReportsAddressesThatAreNotWebPages)
{
    std::string reportedAddress;
    const auto failures =
        WebLink::OnNotOpened.Subscribe([&](const auto &address) { reportedAddress = address; });
    // The file address must be reported to the subscriber instead of being opened.
    button.Url = &DeploymentInfo::RedditUrl;
    button.click();
    EXPECT_EQ(reportedAddress, "file:///bin/sh");
}
