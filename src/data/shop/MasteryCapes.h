#pragma once

#include "data/PlayerFacts.h"
#include "data/shop/ShopDatabase.h"

struct Item;

/// Mastery capes in the game shop. The shop has one listing (`ShopItem`) for each skill, with all tiers of
/// the skill's cape. Each tier replaces the previous one. Completionist capes have a listing each.
namespace MasteryCapes
{
bool IsCompletionist(const ShopItem &listing);
/// True if the player owns the cape or a cosmetic variant of it, in the inventory or equipped.
bool IsOwned(const Item &cape, const PlayerFacts &player = PlayerFacts::Local());
/// The index of the highest tier of a mastery cape that the player owns; -1 if the player owns none.
/// `listing` is the cape's entry in the shop.
int GetOwnedTier(const ShopItem &listing, const PlayerFacts &player = PlayerFacts::Local());
/// Finds the mastery cape tier with the same boost and required level as the completionist cape. Returns
/// `nullptr` if there is none.
const ShopEntryMultipleItems *FindCorrespondingTier(const Item &completionistCape);
} // namespace MasteryCapes
