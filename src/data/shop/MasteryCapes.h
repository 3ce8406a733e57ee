#pragma once

#include "data/PlayerFacts.h"
#include "data/shop/ShopDatabase.h"

struct Item;

/// The capes that the game shop sells. Those of a skill are tiers of one chain, and the next tier takes the
/// place of the one before. A completionist cape stands alone.
namespace MasteryCapes
{
bool IsCompletionist(const ShopItem &listing);
/// In the inventory or worn, also with a cosmetic effect.
bool IsOwned(const Item &cape, const PlayerFacts &player = PlayerFacts::Local());
/// The highest tier of the chain that the player owns, from 0; -1 for none.
int GetOwnedTier(const ShopItem &chain, const PlayerFacts &player = PlayerFacts::Local());
/// What a completionist cape goes by: the tier with the digit at its name's end, of the first chain in the
/// shop. Null when there is none.
const ShopEntryMultipleItems *FindModelTier(const Item &completionistCape);
} // namespace MasteryCapes
