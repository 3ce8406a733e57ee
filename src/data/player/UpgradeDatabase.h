#pragma once

#include "data/loading/Collection.h"
#include "data/player/Upgrade.h"

/// All upgrades for players and clans.
namespace UpgradeDatabase
{
inline OrderedMap<UpgradeType, const Upgrade *> Upgrades;
inline std::vector<const Upgrade *> PlayerUpgradeList;
inline std::vector<const Upgrade *> ClanUpgradeList;

/// Load the settings first, because the prices of the bank space upgrade are calculated from them.
void Initialize(Collection<Upgrade> &player, Collection<Upgrade> &clan);

/// The effect of a tier; the first tier is 0. Logs an error and returns 0 if there is no such upgrade.
int GetTierStrength(UpgradeType type, int tier);
/// The effect of the player's tier; 0 if the player does not own the upgrade.
int GetCurrentBenefit(UpgradeType type, const PlayerFacts &player = PlayerFacts::Local());
/// The effect of the upgrade of the player's clan; 0 if it is not unlocked.
int GetClanBenefit(UpgradeType type, const PlayerFacts &player = PlayerFacts::Local());
} // namespace UpgradeDatabase
