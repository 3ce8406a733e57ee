/*
 * Tests the settings popup by driving the client as a player would and then checking the widgets,
 * the stored preferences and the server's record. The fixture opens the popup from the lobby
 * before sign-in or from the sidebar afterwards, and Turn switches tabs by clicking. A changed
 * control is read back through Preferences or SettingsManager, after a restart, or through its
 * effect on a fight. Data such as the boss or the deployment is prepared before the popup opens.
 */
#include <QQuickItem>

#include "data/settings/SettingsManager.h"
#include "engine/DeploymentConfig.h"
#include "engine/Preferences.h"
#include "screens/account/DataDeletionRequestPopup.h"
#include "screens/account/EULAPopup.h"
#include "screens/account/TwoFactorAuthenticationPopup.h"
#include "screens/combat/BossDefeatedPopup.h"
#include "screens/lobby/LobbyManager.h"
#include "screens/menu/HeaderButton.h"
#include "screens/menu/SidebarMenuPopup.h"
#include "screens/settings/SettingsPopup.h"
#include "screens/settings/SettingsPopupGeneralTab.h"
#include "screens/settings/SettingsPopupInfoTab.h"
#include "screens/settings/SettingsPopupNotificationsTab.h"
#include "screens/settings/SettingsPopupPopupsTab.h"
#include "tests/Browser.h"
#include "tests/Texts.h"
#include "tests/stories/combat/FightStory.h"
#include "ui/navigation/GameFrame.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/SoftPopupManager.h"

using namespace SampleItems;
using enum TogglableSoftMessagePopupType;

namespace
{
class SettingsStory : public FightStory
{
protected:
    // Works only before sign-in, while the lowest layer of the stage is the lobby; on another
    // screen the reference cast throws std::bad_cast.
    void OpenFromTheLobby() { Click(dynamic_cast<LobbyManager &>(game->stage.layers[0]).settings); }
    // Needs a signed-in player, because the lowest layer must be a GameFrame. The last button of
    // its header opens the sidebar menu, which leads to the settings, so a button appended to the
    // header would break this path.
    void OpenFromTheSidebar()
    {
        auto &header = dynamic_cast<GameFrame &>(game->stage.layers[0]).header;
        Click(dynamic_cast<HeaderButton &>(header[header.Size() - 1]).button);
        Click(Popup<SidebarMenuPopup>().settings);
    }
    SettingsPopup &Settings() { return Popup<SettingsPopup>(); }
    // Finds the panel by its enum value but clicks the button at the panel's index in the tab bar,
    // so the order of the bar may differ from that of SettingsTab. Tab must match the panel's
    // class, otherwise the cast throws.
    template<class Tab>
    Tab &Turn(SettingsTab tab)
    {
        auto &panel = dynamic_cast<Tab &>(*Settings().GetTab(tab));
        Click(Settings().tabs.tabs[size_t(Settings().tabs.GetTabIndex(panel))].button);
        EXPECT_TRUE(panel.IsActive());
        return panel;
    }
    // Searches by type instead of position, so the order of the entries does not matter. A type
    // without an entry throws, which fails the test with the type's name.
    Toggle &SwitchOf(SettingsPopupNotificationsTab &tab, TogglableSoftMessagePopupType type)
    {
        for (GameNotificationSettingEntry &entry : tab.entries)
            if (entry.NotificationType() == type)
                return entry.enabled;
        throw std::invalid_argument("There is no switch for " + EnumName(type));
    }
    static size_t Toasts() { return SoftPopupManager::Instance()->activeMessages.Size(); }

    /// Makes the boss die from the next hit and drop a rare item.
    void WeakenGriffin()
    {
        ChangeMonster(Griffin, [](auto &griffin) {
            griffin["EnemyHealth"] = 10;
            // With the chest as the sole entry, a drop can be nothing else, so a test can count on
            // finding it afterwards.
            griffin["Loot"] = Loot({Chest});
            griffin["Loot"].at(0).at("Weight") = 1.0;
        });
        Ann().UsedBossKey = 267;
    }
};
} // namespace

TEST_F(SettingsStory, EscapeClosesTheLanguageListFirst)
{
    OpenFromTheLobby();
    auto &language =
        dynamic_cast<SettingsPopupGeneralTab &>(*Settings().GetTab(SettingsTab::General)).language;
    Click(language);
    ASSERT_TRUE(language.IsOpen());
    Input().Type(Qt::Key_Down);
    EXPECT_TRUE(Window().activeFocusItem()->property("showFocus").toBool())
        << "the arrow key selects an entry";
    // The first Escape has to stop at the list and leave the popup around it open.
    Input().Type(Qt::Key_Escape);
    EXPECT_FALSE(language.IsOpen());
    EXPECT_TRUE(Settings().IsOpen());
    // Closing the popups from outside involves no Escape key, yet an open list must disappear
    // together with its popup.
    Click(language);
    ASSERT_TRUE(language.IsOpen());
    game->popups.CloseAllActivePopups();
    AdvanceTime(0.5);
    EXPECT_FALSE(language.IsOpen());
}

TEST_F(SettingsStory, OpeningThePopupChangesNothing)
{
    // Both stored values lie above what the controls can show: 1000 appears as 240 and 255 as 100.
    // Limiting them for display must not be written back, so the preferences still hold 1000 and
    // 255 afterwards.
    Preferences::SetInt("fpsLock", 1000);
    Preferences::SetInt("brightness", 255);
    OpenFromTheLobby();
    auto &general = dynamic_cast<SettingsPopupGeneralTab &>(*Settings().GetTab(SettingsTab::General));
    EXPECT_EQ(general.fpsLock.Value(), 240);
    EXPECT_EQ(general.brightness.Value(), 100);
    EXPECT_EQ(Preferences::GetInt("fpsLock"), 1000);
    EXPECT_EQ(Preferences::GetInt("brightness"), 255);
    // Showing the default of a setting that was never stored must not create its key.
    EXPECT_FALSE(Preferences::HasKey("screenSleepPrevention"));
    const auto &info = Turn<SettingsPopupInfoTab>(SettingsTab::Info);
    EXPECT_FALSE(info.dataDeletion.IsInteractable());
    EXPECT_FALSE(info.community.IsVisible() || info.discord.IsVisible())
        << "the practice server has no such pages";
    TakeScreenshot("settings-info-in-the-lobby");
}

TEST_F(SettingsStory, EveryControlAppliesImmediatelyAndAfterARestart)
{
    OpenFromTheLobby();
    auto &general = dynamic_cast<SettingsPopupGeneralTab &>(*Settings().GetTab(SettingsTab::General));
    ASSERT_TRUE(general.IsActive());
    general.fpsLock.move(30);
    EXPECT_EQ(Clock::TargetFrameRate, 30);
    EXPECT_TRUE(Sees("At most 30 frames a second"));
    EXPECT_EQ(general.language.SelectedEntry()->Id, "english");
    general.brightness.move(40);
    Click(general.screenSleepPrevention);
    auto &notifications = Turn<SettingsPopupNotificationsTab>(SettingsTab::Notifications);
    Click(notifications.absenceReminders);
    // A second click restores a switch, so offlineProgress and clan_member_logged_in end as they
    // began. That checks that switching back is stored too, and it leaves rare_monster_drop as the
    // only blocked type below.
    Click(notifications.offlineProgress);
    Click(notifications.offlineProgress);
    Click(SwitchOf(notifications, rare_monster_drop));
    Click(SwitchOf(notifications, clan_member_logged_in));
    Click(SwitchOf(notifications, clan_member_logged_in));
    Click(Turn<SettingsPopupPopupsTab>(SettingsTab::Popups).clanBossLootPopup);

    // Overwrites the 30 set by the slider, so that seeing 30 again after StartGame proves it was
    // loaded, not left over in the static variable.
    Clock::TargetFrameRate = 60;
    StartGame();
    EXPECT_TRUE(StepUntil([] { return Clock::TargetFrameRate == 30; }));
    Play(Ann());
    // The slider was left at 40, which becomes a background value of 0.4.
    EXPECT_EQ(game->background.ActiveBackground().Color, 0.4);
    OpenFromTheSidebar();
    EXPECT_FALSE(dynamic_cast<SettingsPopupGeneralTab &>(*Settings().GetTab(SettingsTab::General))
                     .screenSleepPrevention.IsOn());
    EXPECT_FALSE(SettingsManager::RetentionNotificationsEnabled());
    EXPECT_TRUE(SettingsManager::OfflineProgressNotificationsEnabled());
    EXPECT_EQ(SettingsManager::GetBlockedSoftMessageTypes(), std::set{rare_monster_drop});
    EXPECT_TRUE(SettingsManager::DontShowLootPopupInClanBossFight());
    // Only the switch for clan bosses was clicked, so the one for ordinary combat must be
    // unaffected.
    EXPECT_FALSE(SettingsManager::DontShowLootPopupInCombat());
}

TEST_F(SettingsStory, DisabledToastsAndPopupsAreNotShown)
{
    WeakenGriffin();
    Play(Ann());
    OpenFromTheSidebar();
    Click(SwitchOf(Turn<SettingsPopupNotificationsTab>(SettingsTab::Notifications), rare_monster_drop));
    Click(Turn<SettingsPopupPopupsTab>(SettingsTab::Popups).bossLootPopup);
    Settings().close.click();

    // Counted just before the fight, so that earlier toasts are not held against it. The check
    // afterwards allows a smaller number too, since older toasts may be gone by then.
    const auto toasts = Toasts();
    EnterLobby(Griffin);
    Begin();
    ASSERT_TRUE(FightsUntil([] { return !Fight().IsRunning(); }));
    // Proves that the rare drop took place; without it, a missing toast would show nothing.
    ASSERT_EQ(Held(Chest), 1);
    EXPECT_LE(Toasts(), toasts);
    EXPECT_FALSE(Popup<BossDefeatedPopup>().IsOpen());
}

TEST_F(SettingsStory, TheInfoTabOpensItsLinks)
{
    Browser browser;
    Play(Ann());
    // Changes a copy, gives each link its own address and installs the copy before the popup
    // opens.
    auto deployment = *ActiveDeployment();
    deployment.DiscordUrl = "https://game.example/discord";
    deployment.RedditUrl = "https://game.example/reddit";
    deployment.TwitterUrl = "https://game.example/twitter";
    deployment.InstagramUrl = "https://game.example/instagram";
    deployment.FacebookUrl = "https://game.example/facebook";
    SetActiveDeployment(deployment);
    OpenFromTheSidebar();
    auto &info = Turn<SettingsPopupInfoTab>(SettingsTab::Info);
    for (auto *link : {&info.discord, &info.reddit, &info.twitter, &info.instagram, &info.facebook})
        Click(*link);
    // The set drops duplicates, so 5 means five different addresses; two links sharing one would
    // give 4.
    EXPECT_EQ(std::set(browser.Opened.begin(), browser.Opened.end()).size(), 5u);
    // Opens the agreement with a callback and closes it without accepting. When the same popup is
    // then opened from the info tab, accepting must store the consent without running the callback
    // left from before.
    bool signedIn = false;
    Popups::Open<EULAPopup>([&] { signedIn = true; }).close.click();
    AdvanceTime(0.3);
    Click(info.agreement);
    Click(Popup<EULAPopup>().accept);
    EXPECT_FALSE(signedIn) << "the callback belonged to an earlier opening";
    EXPECT_EQ(Preferences::GetInt("EULA_Accepted"), 1);

    Click(info.dataDeletion);
    auto &request = Popup<DataDeletionRequestPopup>();
    EXPECT_FALSE(request.sendRequest.IsInteractable()) << "a reason is required";
    Type("No time");
    Click(request.sendRequest);
    Click(Popup<ConfirmationPopup>().accept);
    EXPECT_EQ(Message(), Text("data_deletion_processed"));
    // Lets the request reach the server, whose record and console output are read next.
    Synchronize();
    EXPECT_EQ(Ann().DeletionRequest, "No time");
    EXPECT_NE(server->Console.Run("account Ann").find("No time"), std::string::npos);
}

TEST_F(SettingsStory, ResetsTheSizeOfTheWindowExceptOnAPhone)
{
    OpenFromTheLobby();
    auto &reset =
        dynamic_cast<SettingsPopupGeneralTab &>(*Settings().GetTab(SettingsTab::General)).resetResolution;
    // Starts from a height other than 720, so that the reset has something to change.
    Window().resize(1600, 900);
    Click(reset);
    EXPECT_EQ(Window().height(), 720);
    EXPECT_EQ(Message(), "");
    UsePhone();
    Click(reset);
    EXPECT_EQ(Message(), Text("you_can_only_modify_this_setting_on_pc"));
    // A reset would have given 720, so 900 shows that the click left the phone's window alone.
    EXPECT_EQ(Window().height(), 900);
}

TEST_F(SettingsStory, OpensTheFirstTabBeforeSignIn)
{
    // Asks for the info tab, yet the general tab must appear while nobody is signed in. A click
    // can still reach the info tab then, as in OpeningThePopupChangesNothing.
    Popups::Open<SettingsPopup>(SettingsTab::Info);
    EXPECT_TRUE(Settings().GetTab(SettingsTab::General)->IsActive());
}

TEST_F(SettingsStory, FitsLongTexts)
{
    Play(Ann());
    UseLongTexts();
    for (const auto tab : {SettingsTab::General, SettingsTab::Notifications, SettingsTab::Info}) {
        Popups::Open<SettingsPopup>(tab);
        TakeScreenshot("settings-long-" + QString::fromStdString(EnumName(tab)));
    }
    Settings().close.click();
    Popup<TwoFactorAuthenticationPopup>().SetupWithoutAuthenticationEnabled();
    // Shows these popups directly, without the steps that normally lead to them, because only
    // their layout matters here. Each is closed before the next one is shown.
    for (const auto popup : {HardPopup::TwoFactorAuthenticationPopup, HardPopup::AccountVerificationPopup,
                             HardPopup::DataDeletionRequestPopup, HardPopup::SidebarMenuPopup}) {
        auto &shown = game->popups.SetupHardPopup(popup);
        shown.Show();
        TakeScreenshot("settings-long-" + QString::fromStdString(EnumName(popup)));
        shown.Close();
    }
    // Undoes UseLongTexts, so that the long texts do not stay in use after the test.
    UseEnglish();
}
