#pragma once

#include "data/PlayerFacts.h"
#include "data/shop/ShopDatabase.h"

struct Item;

/// Mastery capes in the game shop. The capes of a skill form a chain of tiers, in which each tier replaces
/// the previous one. Completionist capes do not belong to a chain.
namespace MasteryCapes
{
bool IsCompletionist(const ShopItem &listing);
/// Checks the inventory and the equipment, including cosmetic variants.
bool IsOwned(const Item &cape, const PlayerFacts &player = PlayerFacts::Local());
/// The index of the highest tier that the player owns; -1 if the player owns none.
int GetOwnedTier(const ShopItem &chain, const PlayerFacts &player = PlayerFacts::Local());
/// The tier that defines the boost and the required level of a completionist cape: the digit at the end of
/// the cape's name, in the first chain of the shop. Returns `nullptr` if there is none.
const ShopEntryMultipleItems *FindModelTier(const Item &completionistCape);
} // namespace MasteryCapes
