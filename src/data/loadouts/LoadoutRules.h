#pragma once

#include <functional>
#include <string_view>

#include "data/items/Item.h"

/// Loadouts are a player's named sets of equipment. These rules hold for client and server.
namespace LoadoutRules
{
/// Locked or not. They are numbered from 0.
constexpr int Count = 18;
constexpr int BASE_LOADOUTS = 3; ///< without any upgrade

int CountUnlocked(const PlayerFacts &player = PlayerFacts::Local());
bool IsTooLong(std::string_view name);

/// The kinds of tasks for which a loadout can be put on by itself.
std::vector<TaskType> LinkableTasks();

/// Whether the player wears these items and nothing else. A cosmetic variant counts as its plain item.
bool AreWorn(const std::vector<int> &itemIds, const PlayerFacts &player = PlayerFacts::Local());

/// The same items as they are now, since the player may have changed their looks, refined them or traded them
/// in for the next cape.
std::vector<int> AsOwned(std::vector<int> itemIds, const PlayerFacts &player = PlayerFacts::Local());

/// Those that the player has neither on nor with him, in any look, nor anything that they have become.
std::vector<int> FindLost(std::vector<int> itemIds, const PlayerFacts &player = PlayerFacts::Local());

/// What a change of clothes consists of.
struct Steps {
    std::function<void(const Item &)> PutOn; ///< of ammunition the whole stack
    std::function<void(EquipmentSlot)> Empty;
};
/// Changes into these items, one slot after the other. Both sides have to take the same way, or what comes
/// off lands in different slots of their inventories. False when a step was refused on the way.
bool ChangeInto(const std::vector<int> &itemIds, const Steps &steps,
                const PlayerFacts &player = PlayerFacts::Local());
} // namespace LoadoutRules
