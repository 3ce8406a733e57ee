#include "state/raids/RaidEntry.h"

#include "state/account/GuestModeManager.h"
#include "state/clanevents/ClanBossFightManager.h"
#include "state/clanevents/MinigameManager.h"
#include "state/combat/CombatStateManager.h"
#include "state/player/PlayerData.h"

namespace
{
constexpr auto InEvent = "cant_do_that_while_in_clan_event";
constexpr auto InFight = "leave_combat_group_before_doing_that";
constexpr auto Full = "raid_inventory_full";
} // namespace

std::string RaidEntry::FindReasonNotToFound()
{
    if (GuestModeManager::Instance().IsGuest())
        return "feature_requires_registration";
    if (CombatStateManager::Instance().State() != CombatState::NotInCombat)
        return InFight;
    if (PlayerData::Instance().Inventory.IsFull())
        return Full;
    if (MinigameManager::Instance().IsTakingPartOrInvited())
        return InEvent;
    return ClanBossFightManager::Instance().IsActive() ? "leave_clan_boss_fight_before_doing_that" : "";
}

std::string RaidEntry::FindReasonNotToJoin()
{
    if (GuestModeManager::Instance().IsGuest())
        return "feature_requires_registration";
    if (MinigameManager::Instance().IsTakingPartOrInvited())
        return InEvent;
    if (CombatStateManager::Instance().State() == CombatState::InLobbyGroup)
        return InFight;
    return PlayerData::Instance().Inventory.IsFull() ? Full : "";
}
