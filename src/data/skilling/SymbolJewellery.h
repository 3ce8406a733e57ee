#pragma once

#include "data/skilling/JobTask.h"

/// Rules for tasks that set a symbol into a piece of jewellery. The first cost of the task is the jewellery,
/// the second is the symbol. The piece may be equipped, enchanted or a cosmetic variant.
namespace SymbolJewellery
{
/// The plain piece of jewellery that the task uses; `nullptr` for tasks without a symbol.
const Item *GetJewellery(const JobTask &task);
const Item *GetSymbol(const JobTask &task);

/// The pieces of jewellery that the player can use for the task. While a cosmetic variant of a piece is
/// equipped, the task cannot use the plain one in the inventory.
std::vector<const Item *> GetUsableJewellery(const JobTask &task,
                                             const PlayerFacts &player = PlayerFacts::Local());
bool CanBeUsed(const JobTask &task, const Item &piece, const PlayerFacts &player = PlayerFacts::Local());
/// The item that results when the task sets a symbol into `piece`. Keeps the enchantments and the cosmetic
/// effect of the piece. Returns `nullptr` if there is no such item.
const Item *GetResult(const JobTask &task, const Item &piece,
                      const PlayerFacts &player = PlayerFacts::Local());
/// True if the player already owns the enchanted item that would result from setting a symbol into `piece`.
/// The task is then rejected, because two items with the same id share their enchantments.
bool WouldBeOwnedTwice(const JobTask &task, const Item &piece,
                       const PlayerFacts &player = PlayerFacts::Local());
} // namespace SymbolJewellery
