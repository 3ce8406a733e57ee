/*
 * Displays the current party of `RaidsLobbyManager` and forwards the buttons to that manager. The
 * view keeps no copy of the party: a click changes nothing here directly, and the widgets are
 * rebuilt from the manager's state when `OnPartyChanged` fires. `Refresh` fetches the party once
 * and hands it to the helpers for members and buttons, so both work on the same non-null party.
 */
#include "screens/raids/lobby/RaidsLobby.h"

#include <algorithm>

#include "engine/LocalizationManager.h"
#include "screens/party/GroupApplicationsPopup.h"
#include "screens/raids/lobby/RaidMenuPage.h"
#include "state/party/GroupApplicationManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
RaidsLobbyManager &Manager()
{
    return RaidsLobbyManager::Instance();
}
} // namespace

RaidsLobby::RaidsLobby(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(start.OnClick, [] { Manager().StartRaid(); });
    WhileActive(ready.OnClick, [] { Manager().ToggleReady(); });
    WhileActive(leave.OnClick, [] { Manager().Leave(); });
    WhileActive(loot.OnClick, [] {
        // The party is fetched at the time of the click and may be null, in which case the click
        // does nothing.
        if (const auto *party = Manager().CurrentParty())
            RaidMenuPage::ShowLoot(party->Level->RaidType);
    });
    SubscribeToRecruiting();
    KeepFresh([this] { Refresh(); }, RaidsLobbyManager::OnPartyChanged);
}

void RaidsLobby::SubscribeToRecruiting()
{
    WhileActive(recruiting.OnInvite, [](const auto &name) { Manager().InvitePlayer(name); });
    WhileActive(recruiting.inviteClan.OnClick, [] { Manager().InviteClan(); });
    WhileActive(recruiting.openLobby.OnClick, [] { Manager().OpenLobby(); });
    WhileActive(recruiting.applications.OnClick, [] {
        Popups::Open<GroupApplicationsPopup>(GroupApplicationManager::Instance().RaidApplications());
    });
}

void RaidsLobby::Refresh()
{
    const auto *party = Manager().CurrentParty();
    // Without a party the widgets keep their last content; hiding the lobby is left to the page
    // that contains it.
    if (!party)
        return;
    raid.SetMarkup(Markup::Localized(party->Level->LevelId));
    raid.SetIcon("Raids/" + party->Level->LevelId);
    description.SetMarkup(Markup::Localized(party->Level->LevelId + "_description_2"));
    ShowMembers(*party);
    ShowButtons(*party);
}

void RaidsLobby::ShowMembers(const RaidsLobbyManager::Party &party)
{
    // Starts with `MAX_MEMBERS` null pointers and overwrites the first ones. With three members,
    // entries 0 to 2 point to them and the rest stay null, which `Setup` takes as free slots. The
    // party must not have more than `MAX_MEMBERS` members, because `transform` does not grow the
    // vector.
    std::vector<const RaidsLobbyManager::Member *> memberSlots(RaidsLobbyManager::MAX_MEMBERS);
    // The lambda must take the member by reference, since the address of a by-value parameter
    // would dangle.
    std::ranges::transform(party.Members, memberSlots.begin(), [](const auto &member) { return &member; });
    // The counter lives in the lambda and is raised before use, so the first row gets slot 1. This
    // relies on the rows being filled in order.
    members.Fill(memberSlots,
                 [slotNumber = size_t(0)](RaidLobbyMemberlistEntry &row, const auto *member) mutable {
                     row.Setup(++slotNumber, member);
                 });
}

void RaidsLobby::ShowButtons(const RaidsLobbyManager::Party &party)
{
    const auto &player = PlayerData::Instance();
    const bool leads = Manager().LocalPlayerIsRaidLeader();
    recruiting.SetActive(leads && player.GameMode != GameMode::Ironman);
    recruiting.Setup(Manager().Opening());
    // A leader sees either `waiting` or `start`, depending on whether everyone is ready. Other
    // members see neither.
    waiting.SetVisible(leads && !party.EveryoneIsReady());
    start.SetVisible(leads && party.EveryoneIsReady());
    ready.SetVisible(!leads);
    // If the player is not found among the members, the player counts as not ready. The label
    // names what a click will do, so a ready player reads the text for `no_longer_ready`.
    const auto self = std::ranges::find(party.Members, player.Username, &RaidsLobbyManager::Member::Username);
    const bool isReady = self != party.Members.end() && self->IsReady;
    ready.SetText(LocalizationManager::GetLocalizedValue(isReady ? "no_longer_ready" : "i_am_ready"));
}
