#pragma once

#include <cstdint>
#include <random>

/// Where the game's chances come from. Tests override the draws, or give a seed to repeat them.
class Random
{
public:
    Random();
    explicit Random(std::uint64_t seed);
    virtual ~Random() = default;

    /// From here on it draws what a new one with this seed would.
    void Seed(std::uint64_t seed) { engine.seed(seed); }

    /// At least `min` and below `max`; `min` when nothing lies between them.
    virtual int Next(int min, int max);
    int Next(int max) { return Next(0, max); }
    /// At least 0 and below 1.
    virtual double NextDouble();

private:
    std::mt19937_64 engine;
};
