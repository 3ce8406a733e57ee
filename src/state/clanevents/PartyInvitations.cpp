#include "state/clanevents/PartyInvitations.h"

#include "engine/Clock.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

bool PartyInvitations::PlayerHasLittleRoom()
{
    return PlayerData::Instance().Inventory.GetFreeInventorySpace() <= 6;
}

void PartyInvitations::InviteClan(const std::function<void()> &send)
{
    constexpr double secondsBetweenInvitations = 15;
    if (invitedAt && Clock::Now() - *invitedAt < secondsBetweenInvitations)
        return Popups::Refuse("clan_party_invitation_cooldown");
    invitedAt = Clock::Now();
    send();
    Popups::ShowLocalized("invited_guild_members_count", {}, {.Kind = Notice::Invitation});
}
