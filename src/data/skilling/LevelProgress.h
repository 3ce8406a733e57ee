#pragma once

/// The progress from the current level to the next one, as shown in level bars.
struct LevelProgress {
    int Level = 1;
    /// The experience at which the next level begins, or the current one if it is the highest.
    int NextLevelExperience = 0;
    /// The progress from 0 to 1; always 1 at the highest level.
    float Fraction = 0;

    static LevelProgress Of(double experience);
};
