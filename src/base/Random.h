#pragma once

#include <cstdint>
#include <random>

/// The random number generator for all game rolls. Tests override its functions, or set a seed to get the
/// same sequence again.
class Random
{
public:
    Random();
    explicit Random(std::uint64_t seed);
    virtual ~Random() = default;

    /// Restarts the generator. The same seed always gives the same sequence of numbers.
    void Seed(std::uint64_t seed) { engine.seed(seed); }

    /// Returns a number from `min` to `max - 1`, or `min` if `max` is not greater than `min`.
    virtual int Next(int min, int max);
    int Next(int max) { return Next(0, max); }
    /// Returns a number from 0 (inclusive) to 1 (exclusive).
    virtual double NextDouble();

private:
    std::mt19937_64 engine;
};
