/*
 * Shows one slot of the raid lobby, taken or free, and opens the stats of its player on a click.
 */
#include "screens/raids/lobby/RaidLobbyMemberlistEntry.h"

#include "engine/LocalizationManager.h"
#include "screens/raids/popups/RaidPlayerStatsPopup.h"

RaidLobbyMemberlistEntry::RaidLobbyMemberlistEntry(ViewModel *parent) : MemberRow(parent)
{
    WhileActive(button.OnClick, [this] { RaidPlayerStatsPopup::LoadAndOpen(username); });
}

void RaidLobbyMemberlistEntry::Setup(size_t slotNumber, const RaidsLobbyManager::Member *member)
{
    // A free slot has an empty name, and its button is disabled below so that no stats are
    // requested for it.
    username = member ? member->Username : "";
    SetName(std::to_string(slotNumber) + ". " +
            (member ? username : LocalizationManager::GetLocalizedValue("open_state")));
    SetMark(!member ? Mark::FreePlace : member->IsReady ? Mark::Ready : Mark::NotReady);
    button.SetInteractable(member != nullptr);
}
