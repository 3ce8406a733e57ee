#pragma once

#include "data/skilling/TaskCompletion.h"

/// A weapon or tool that becomes its counterpart of the next grade. Client and server take the materials in
/// this order and then give the result, and so arrive at the same slots.
struct Refinement {
    std::vector<ItemChange> Taken;
    ItemChange Given;

    bool CanBePaid(const PlayerFacts &player = PlayerFacts::Local()) const;

    /// None when the task does not refine that weapon, or the game data lacks its counterpart.
    static std::optional<Refinement> Of(const JobTask &task, const Item &weapon);
    /// The counterpart, with the weapon's cosmetic effect if it comes in that. Null with none.
    static const Item *GetRefinedItem(const Item &weapon);
    static WeaponType GetGradeBelow(WeaponType grade) { return WeaponType(int(grade) - 1); }
};
