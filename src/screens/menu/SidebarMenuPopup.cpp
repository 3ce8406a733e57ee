#include "screens/menu/SidebarMenuPopup.h"

#include "engine/LocalizationManager.h"
#include "session/NetworkClient.h"

SidebarMenuPopup::SidebarMenuPopup() : BaseHardPopup(HardPopup::SidebarMenuPopup)
{
    WhileActive(logOut.OnClick, [this] { OnLogoutPressed(); });
}

void SidebarMenuPopup::OnLogoutPressed()
{
    Close();
    NetworkClient::Disconnect(LocalizationManager::GetLocalizedValue("you_logged_out"), false, true);
}
