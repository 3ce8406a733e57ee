#pragma once

#include <optional>

class Random;

/// The most that a hit can deal. A potion of dark magic raises it in some of the hits.
struct MaximumHit {
    struct Surge {
        int Chance = 0; ///< percent
        int Damage = 0;
    };

    int Damage = 0;
    std::optional<Surge> DarkMagic;

    /// For one hit.
    int Roll(Random &random) const;

    /// Before anything multiplies it. The bonus may have decimal places.
    static double FromStrength(double level, double bonus);
};
