#pragma once

#include "data/skilling/TaskCompletion.h"

/// Refines a weapon or tool to the next grade.
struct Refinement {
    ItemExchange Items; ///< removes the costs, then adds the refined item

    bool CanBePaid(const PlayerFacts &player = PlayerFacts::Local()) const;

    /// Returns `std::nullopt` if the task cannot refine this weapon, or if the game data does not contain the
    /// refined item.
    static std::optional<Refinement> Of(const JobTask &task, const Item &weapon);
    /// The same weapon in the next grade, with the same cosmetic effect if that exists. Returns `nullptr` if
    /// there is none.
    static const Item *GetRefinedItem(const Item &weapon);
    /// The values of the enum `WeaponType` are the grades of weapons, for example `Refined` and `Great`.
    static WeaponType GetGradeBelow(WeaponType grade) { return WeaponType(int(grade) - 1); }
};
