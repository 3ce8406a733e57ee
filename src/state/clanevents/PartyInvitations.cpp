#include "state/clanevents/PartyInvitations.h"

#include "engine/Clock.h"
#include "state/combat/CombatStateManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

void PartyInvitations::AskToJoin(std::function<void()> join)
{
    constexpr int littleRoom = 6;
    const bool warns = CombatStateManager::Instance().State() == CombatState::NotInCombat &&
                       PlayerData::Instance().Inventory.GetFreeInventorySpace() <= littleRoom;
    Popups::Ask(warns ? "missing_inventory_space_clan_events" : "join_party_invite_confirmation",
                std::move(join));
}

void PartyInvitations::InviteClan(const std::function<void()> &send)
{
    constexpr double secondsBetweenInvitations = 15;
    if (invitedAt && Clock::Now() - *invitedAt < secondsBetweenInvitations)
        return Popups::ShowLocalized("clan_party_invitation_cooldown");
    invitedAt = Clock::Now();
    send();
    Popups::ShowLocalized("invited_guild_members_count");
}
