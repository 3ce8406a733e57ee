#pragma once

#include "data/skilling/JobTask.h"

/// A task of this kind sets a symbol, its second cost, into a piece of jewellery, its first. The piece may be
/// worn, enchanted, or a cosmetic variant.
namespace SymbolJewellery
{
/// Null for a task that lacks one of the two, or for items that the game data lacks.
const Item *GetJewellery(const JobTask &task);
const Item *GetSymbol(const JobTask &task);

/// The pieces that the player could use. A plain one is left out while he wears a variant of it, which would
/// be used in its place.
std::vector<const Item *> GetCandidates(const JobTask &task,
                                        const PlayerFacts &player = PlayerFacts::Local());
bool CanBeUsed(const JobTask &task, const Item &piece, const PlayerFacts &player = PlayerFacts::Local());
/// What the piece becomes: enchanted, and with its cosmetic effect, if it is. Null with no such item.
const Item *GetResult(const JobTask &task, const Item &piece,
                      const PlayerFacts &player = PlayerFacts::Local());
/// The player would own the enchanted result twice, and both would share one set of enchantments.
bool WouldBeOwnedTwice(const JobTask &task, const Item &piece,
                       const PlayerFacts &player = PlayerFacts::Local());
} // namespace SymbolJewellery
