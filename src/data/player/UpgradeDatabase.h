#pragma once

#include "data/loading/Collection.h"
#include "data/player/Upgrade.h"

/// The upgrades of players and clans.
namespace UpgradeDatabase
{
inline OrderedMap<UpgradeType, const Upgrade *> Upgrades;
inline std::vector<const Upgrade *> PlayerUpgradeList;
inline std::vector<const Upgrade *> ClanUpgradeList;

/// The settings must be loaded: the bank-space upgrade is worked out from them.
void Initialize(Collection<Upgrade> &player, Collection<Upgrade> &clan);

/// The benefit of a tier, counted from 0; 0 with a line in the log when there is none.
int GetTierStrength(UpgradeType type, int tier);
/// What the player's tier of an upgrade gives; 0 when he does not own it.
int GetCurrentBenefit(UpgradeType type, const PlayerFacts &player = PlayerFacts::Local());
/// What the player's clan gets from an upgrade; 0 when it is locked.
int GetClanBenefit(UpgradeType type, const PlayerFacts &player = PlayerFacts::Local());
} // namespace UpgradeDatabase
