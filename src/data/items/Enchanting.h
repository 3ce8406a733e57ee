#pragma once

#include "data/items/Item.h"

struct JobTask;

/// The requirements and results of enchantment scrolls. Shared by client and server.
namespace Enchanting
{
/// The task that defines the scroll's required levels and its experience; `nullptr` if the item is not an
/// enchantment scroll.
const JobTask *GetTask(const Item &scroll);
/// The task in the game data that defines the experience for reading scrolls without enchanting an item.
const JobTask *GetReadingTask(const Item &scroll);
bool HasLevelsFor(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());

/// True if the scroll can enchant the item.
bool CanEnchant(const Item &target, const Item &scroll, const PlayerFacts &player = PlayerFacts::Local());
/// The item after enchanting: its enchanted version, with the same cosmetic effect if that exists. An item
/// that is already enchanted stays the same.
const Item &GetResult(const Item &target, const PlayerFacts &player = PlayerFacts::Local());
} // namespace Enchanting
