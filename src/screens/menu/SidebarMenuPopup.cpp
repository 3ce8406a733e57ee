#include "screens/menu/SidebarMenuPopup.h"

#include "data/settings/SettingsDatabase.h"
#include "engine/DeploymentConfig.h"
#include "engine/LocalizationManager.h"
#include "engine/WebLink.h"
#include "screens/account/AccountVerificationPopup.h"
#include "screens/account/AchievementsPopup.h"
#include "screens/account/AdsViewPopup.h"
#include "screens/account/SocialMediaManager.h"
#include "screens/account/TwoFactorAuthenticationPopup.h"
#include "screens/clanevents/cup/ClanCupPopup.h"
#include "screens/debug/DebugToolsManager.h"
#include "screens/leaderboards/LeaderboardsNewPopup.h"
#include "screens/settings/SettingsPopup.h"
#include "session/NetworkClient.h"
#include "state/account/GuestModeManager.h"
#include "state/chat/ChatboxManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

SidebarMenuPopup::SidebarMenuPopup()
{
    WhileActive(chat.OnClick, ChatboxManager::OpenChat);
    KeepFresh([this] { chatMark.SetVisible(ChatboxManager::Instance().HasUnreadMessages()); },
              ChatboxManager::OnTabsChanged);
    WhileActive(boost.OnClick, [] { Popups::Prepare<AdsViewPopup>(true).Show(); });
    WhileActive(achievements.OnClick, [] { Popups::Prepare<AchievementsPopup>(true).Show(); });
    WhileActive(leaderboards.OnClick, [] { Popups::Open<LeaderboardsNewPopup>(); });
    WhileActive(clanCup.OnClick, [] { Popups::Open<ClanCupPopup>(); });
    WhileActive(community.OnClick, [] { SocialMediaManager::OnDiscordButtonClicked(); });
    WhileActive(debugTools.OnClick, [] { DebugToolsManager::OpenDebugToolsPopup(); });
    WhileActive(registerAccount.OnClick, [] { Popups::Prepare<AccountVerificationPopup>(true).Show(); });
    WhileActive(twoFactorAuthentication.OnClick, [this] { OnTwoFactorAuthenticationButtonPressed(); });
    WhileActive(settings.OnClick, [] { Popups::Prepare<SettingsPopup>(true).Setup(); });
    WhileActive(logOut.OnClick, [this] { OnLogoutPressed(); });
}

void SidebarMenuPopup::OnShown()
{
    debugTools.SetVisible(ActiveDeployment()->Target != DeploymentTarget::Production);
    community.SetVisible(!WebLink::AddressOf(&DeploymentInfo::DiscordUrl).empty());
    registerAccount.SetVisible(GuestModeManager::Instance().IsGuest());
}

void SidebarMenuPopup::OnTwoFactorAuthenticationButtonPressed()
{
    if (SettingsDatabase::SharedSettings().TwoFactorAuthenticationEnabled)
        Popups::Prepare<TwoFactorAuthenticationPopup>(true).SetupWithoutKnowingAuthenticationState();
    else
        Popups::ShowError("feature_is_disabled");
}

void SidebarMenuPopup::OnLogoutPressed()
{
    Close();
    NetworkClient::Disconnect(LocalizationManager::GetLocalizedValue("you_logged_out"), false, true);
}
