#include "state/party/KickReport.h"

#include "state/player/PlayerData.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

void ReportKick(const std::string &username, bool success, HardPopup profilePopup)
{
    const bool isLocalPlayer = PlayerData::IsOwnName(username);
    if (!isLocalPlayer)
        Popups::HideLoading();
    if (!success) {
        Popups::ShowError("kick_combat_group_member_fail", {username});
    } else if (isLocalPlayer) {
        // `KeepOnTabChange` keeps the message open, because the game switches to another page next.
        Popups::ShowLocalized("you_were_kicked_from_group", {}, {.KeepOnTabChange = true});
    } else {
        PopupManager::Instance().ClosePopupIfActive(profilePopup);
        Popups::ShowSuccess("kick_combat_group_member_success", {username});
    }
}
