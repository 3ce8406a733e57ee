#pragma once

#include <optional>

class Random;

/// The maximum damage of a hit. An active potion of dark magic raises the maximum of some hits.
struct MaximumHit {
    struct Surge {
        int Chance = 0; ///< percent
        int Damage = 0;
    };

    int Damage = 0;
    std::optional<Surge> DarkMagic;

    /// Returns the maximum for one hit. Rolls whether the potion takes effect.
    int Roll(Random &random) const;

    /// The maximum before percentage boosts.
    static double FromStrength(double level, double bonus);
};
