#pragma once

#include "data/items/Item.h"

struct JobTask;

/// What an enchantment scroll asks for, and what it makes of an item. Client and server both ask this.
namespace Enchanting
{
/// The task whose levels a scroll asks for, and whose experience it gives; null for anything else.
const JobTask *GetTask(const Item &scroll);
/// The same when several are read at once, which goes by the task's number.
const JobTask *GetReadingTask(const Item &scroll);
bool HasLevelsFor(const JobTask &task, const PlayerFacts &player = PlayerFacts::Local());

/// Whether the item takes that scroll's skill.
bool Accepts(const Item &target, const Item &scroll, const PlayerFacts &player = PlayerFacts::Local());
/// What the target is afterwards: its enchanted version, with the same cosmetic effect where there is one. An
/// item that is enchanted already stays what it is.
const Item &GetResult(const Item &target, const PlayerFacts &player = PlayerFacts::Local());
} // namespace Enchanting
