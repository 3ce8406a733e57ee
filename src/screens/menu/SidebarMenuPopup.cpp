#include "screens/menu/SidebarMenuPopup.h"

#include "engine/DeploymentConfig.h"
#include "engine/LocalizationManager.h"
#include "screens/account/AchievementsPopup.h"
#include "screens/account/AdsViewPopup.h"
#include "screens/account/SocialMediaManager.h"
#include "screens/debug/DebugToolsManager.h"
#include "session/NetworkClient.h"
#include "ui/popups/Popups.h"

SidebarMenuPopup::SidebarMenuPopup() : BaseHardPopup(HardPopup::SidebarMenuPopup)
{
    WhileActive(boost.OnClick, [] { Popups::Prepare<AdsViewPopup>(true).Show(); });
    WhileActive(achievements.OnClick, [] { Popups::Prepare<AchievementsPopup>(true).Show(); });
    WhileActive(community.OnClick, [] { SocialMediaManager::OnDiscordButtonClicked(); });
    WhileActive(debugTools.OnClick, [] { DebugToolsManager::OpenDebugToolsPopup(); });
    WhileActive(logOut.OnClick, [this] { OnLogoutPressed(); });
}

void SidebarMenuPopup::OnShown()
{
    debugTools.SetVisible(ActiveDeployment()->Target != DeploymentTarget::Production);
}

void SidebarMenuPopup::OnLogoutPressed()
{
    Close();
    NetworkClient::Disconnect(LocalizationManager::GetLocalizedValue("you_logged_out"), false, true);
}
