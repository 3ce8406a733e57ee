#pragma once

#include "data/skilling/TaskCompletion.h"

/// A weapon or tool that becomes its counterpart of the next grade.
struct Refinement {
    ItemExchange Items; ///< the result comes last

    bool CanBePaid(const PlayerFacts &player = PlayerFacts::Local()) const;

    /// None when the task does not refine that weapon, or the game data lacks its counterpart.
    static std::optional<Refinement> Of(const JobTask &task, const Item &weapon);
    /// The counterpart, with the weapon's cosmetic effect if it comes in that. Null with none.
    static const Item *GetRefinedItem(const Item &weapon);
    static WeaponType GetGradeBelow(WeaponType grade) { return WeaponType(int(grade) - 1); }
};
