#include "state/clanevents/ClanParty.h"

#include "engine/Clock.h"
#include "state/clan/GuildManager.h"
#include "state/clanevents/ClanBossParty.h"
#include "state/clanevents/ClanEventParty.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

template<class Derived, class Target>
ClanParty<Derived, Target>::ClanParty()
{
    this->Subscribe(GuildManager::OnGuildJoinedOrLeft, [this] { Clear(); });
    // Renames the player's entry when a guest registers while waiting.
    this->Subscribe(PlayerData::OnUsernameChanged, [this](const std::string &previousUsername) {
        if (participants.erase(previousUsername) > 0)
            participants.insert(PlayerData::Instance().Username);
        OnPartyChanged();
    });
}

template<class Derived, class Target>
void ClanParty<Derived, Target>::Enter(Target newEvent,
                                       const std::optional<std::vector<std::string>> &members)
{
    target = newEvent;
    participants.clear();
    if (members)
        participants.insert(members->begin(), members->end());
    OnPartyChanged();
    OnEntered();
}

template<class Derived, class Target>
void ClanParty<Derived, Target>::Remove(const std::string &username, bool showToast)
{
    if (PlayerData::IsOwnName(username)) {
        Clear();
    } else {
        participants.erase(username);
        OnPartyChanged();
    }
    if (showToast)
        Popups::ShowLocalizedToast("clan", "clan_member_left_the_event", {username});
}

template<class Derived, class Target>
void ClanParty<Derived, Target>::Clear()
{
    target = {};
    participants.clear();
    OnPartyChanged();
}

template<class Derived, class Target>
bool ClanParty<Derived, Target>::PlayerHasLittleSpace()
{
    return PlayerData::Instance().Inventory.GetFreeInventorySpace() <= 6;
}

template<class Derived, class Target>
void ClanParty<Derived, Target>::Invite(const std::function<void()> &send)
{
    constexpr double secondsBetweenInvitations = 15;
    if (lastInvitationTime && Clock::Now() - *lastInvitationTime < secondsBetweenInvitations)
        return Popups::ShowError("clan_party_invitation_cooldown");
    lastInvitationTime = Clock::Now();
    send();
    Popups::ShowLocalized("invited_guild_members_count", {}, {.Kind = MessageKind::Invitation});
}

template<class Derived, class Target>
void ClanParty<Derived, Target>::ShowInvitation(std::string_view text,
                                                const std::optional<std::string> &sender,
                                                std::function<void()> accept)
{
    Popups::ShowLocalizedToast("clan", text, {sender.value_or("")},
                               {.onClickAction = std::move(accept),
                                .customAnimationTime = 30,
                                .type = TogglableSoftMessagePopupType::clan_event_invitation});
}

template class ClanParty<ClanEventParty, ClanEventType>;
template class ClanParty<ClanBossParty, const ClanBossInfo *>;
