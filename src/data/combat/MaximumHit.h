#pragma once

#include <optional>

class Random;

/// The maximum damage of a hit. While a potion of dark magic is active, some hits have a higher maximum.
struct MaximumHit {
    struct DarkMagicBoost {
        int Chance = 0; ///< percent
        int Damage = 0;
    };

    int Damage = 0;
    std::optional<DarkMagicBoost> DarkMagic;

    /// Returns the maximum damage of one hit. If a potion of dark magic is active, rolls whether it raises
    /// the maximum for this hit.
    int Roll(Random &random) const;

    /// The maximum damage for a strength level and an equipment bonus, before percentage boosts.
    static double FromStrength(double level, double bonus);
};
