#pragma once

#include "data/skilling/JobTask.h"

/// Rules for tasks that set a symbol into a piece of jewellery. The first cost of the task is the jewellery,
/// the second is the symbol. The piece may be equipped, enchanted or a cosmetic variant.
namespace SymbolJewellery
{
/// Returns `nullptr` if the task is of another kind, or if the game data does not contain the item.
const Item *GetJewellery(const JobTask &task);
const Item *GetSymbol(const JobTask &task);

/// The pieces that the player can use for the task. Leaves out a plain piece while the player wears a
/// cosmetic variant of it, because the variant would be used instead.
std::vector<const Item *> GetCandidates(const JobTask &task,
                                        const PlayerFacts &player = PlayerFacts::Local());
bool CanBeUsed(const JobTask &task, const Item &piece, const PlayerFacts &player = PlayerFacts::Local());
/// The item that the piece becomes. It keeps enchantment and cosmetic effect. Returns `nullptr` if there is
/// no such item.
const Item *GetResult(const JobTask &task, const Item &piece,
                      const PlayerFacts &player = PlayerFacts::Local());
/// True if the player already owns the enchanted result. The two items would share their enchantments.
bool WouldBeOwnedTwice(const JobTask &task, const Item &piece,
                       const PlayerFacts &player = PlayerFacts::Local());
} // namespace SymbolJewellery
