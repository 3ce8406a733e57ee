#pragma once

#include "data/PlayerFacts.h"
#include "data/shop/ShopDatabase.h"

struct Item;

/// Mastery capes in the game shop. The capes of a skill form a listing of tiers, in which each tier replaces
/// the previous one. Completionist capes do not belong to a listing.
namespace MasteryCapes
{
bool IsCompletionist(const ShopItem &listing);
/// True if the player owns the cape or a cosmetic variant of it, in the inventory or equipped.
bool IsOwned(const Item &cape, const PlayerFacts &player = PlayerFacts::Local());
/// The index of the highest tier of a mastery cape that the player owns; -1 if the player owns none.
/// `listing` is the cape's offer in the shop.
int GetOwnedTier(const ShopItem &listing, const PlayerFacts &player = PlayerFacts::Local());
/// The tier of the skills' mastery capes that has the same boost and required level as this completionist
/// cape. Returns `nullptr` if there is none.
const ShopEntryMultipleItems *FindCorrespondingTier(const Item &completionistCape);
} // namespace MasteryCapes
