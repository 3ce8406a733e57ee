#include "screens/raids/lobby/RaidLobbyMemberlistEntry.h"

#include "engine/LocalizationManager.h"
#include "messages/RaidMessages.h"
#include "screens/raids/popups/RaidPlayerStatsPopup.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

RaidLobbyMemberlistEntry::RaidLobbyMemberlistEntry(Screen *above) : MemberRow(above)
{
    WhileActive(button.OnClick, [this] { OnMemberPressed(); });
}

void RaidLobbyMemberlistEntry::Setup(size_t place, const RaidsLobbyManager::Member *member)
{
    username = member ? member->Username : "";
    SetName(std::to_string(place) + ". " +
            (member ? username : LocalizationManager::GetLocalizedValue("open_state")));
    SetMark(!member ? Mark::FreePlace : member->IsReady ? Mark::Ready : Mark::NotReady);
    button.SetInteractable(member != nullptr);
}

/// The server's answer opens the same popup.
void RaidLobbyMemberlistEntry::OnMemberPressed() const
{
    if (username == PlayerData::Instance().Username)
        Popups::Prepare<RaidPlayerStatsPopup>().SetupLocalPlayer();
    else
        NetworkClient::SendData(RequestRaidPlayerStatsMessage{.Username = username});
}
