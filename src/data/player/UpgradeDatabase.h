#pragma once

#include "data/loading/Collection.h"
#include "data/player/Upgrade.h"

/// All upgrades for players and clans.
namespace UpgradeDatabase
{
inline OrderedMap<UpgradeType, const Upgrade *> Upgrades;
inline std::vector<const Upgrade *> PlayerUpgradeList;
inline std::vector<const Upgrade *> ClanUpgradeList;

/// Fills the lists. The settings must be loaded first, because they determine the tiers of the bank space
/// upgrade.
void Initialize(Collection<Upgrade> &player, Collection<Upgrade> &clan);

/// The strength of the upgrade's effect at a tier, where 0 is the first tier. Logs an error and returns 0 if
/// there is no such upgrade.
int GetTierStrength(UpgradeType type, int tier);
/// The strength of the effect at the player's current tier; 0 if the player does not own the upgrade.
int GetCurrentBenefit(UpgradeType type, const PlayerFacts &player = PlayerFacts::Local());
/// The strength of the clan upgrade's effect; 0 if the player's clan does not have the upgrade.
int GetClanBenefit(UpgradeType type, const PlayerFacts &player = PlayerFacts::Local());
} // namespace UpgradeDatabase
