#pragma once

/// The progress from the current level to the next one, as shown in level bars.
struct LevelProgress {
    int Level = 1;
    /// The experience at which the current and the next level begin. Both are equal at the highest level.
    int LevelExperience = 0;
    int NextLevelExperience = 0;
    /// The progress from 0 to 1; always 1 at the highest level.
    float Fraction = 0;

    static LevelProgress Of(double experience);
};
