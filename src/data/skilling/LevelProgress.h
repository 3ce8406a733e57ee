#pragma once

/// How far an amount of experience has come on the way from one level to the next: what level bars show.
struct LevelProgress {
    int Level = 1;
    /// The experience at which this level begins, and the next. At the highest level they are the same.
    int LevelExperience = 0;
    int NextLevelExperience = 0;
    /// From 0 to 1; 1 at the highest level.
    float Fraction = 0;

    static LevelProgress Of(double experience);
};
