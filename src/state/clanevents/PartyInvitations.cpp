#include "state/clanevents/PartyInvitations.h"

#include "engine/Clock.h"
#include "state/combat/CombatStateManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

bool PartyInvitations::PlayerHasLittleRoom()
{
    return PlayerData::Instance().Inventory.GetFreeInventorySpace() <= 6;
}

void PartyInvitations::AskToJoin(std::function<void()> join)
{
    const bool warns =
        CombatStateManager::Instance().State() == CombatState::NotInCombat && PlayerHasLittleRoom();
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
