#include "base/Random.h"

Random::Random() : engine(std::random_device()())
{
}

Random::Random(std::uint64_t seed) : engine(seed)
{
}

int Random::Next(int min, int max)
{
    return max <= min ? min : std::uniform_int_distribution(min, max - 1)(engine);
}

double Random::NextDouble()
{
    // std::uniform_real_distribution is not used, because it may round up to 1.
    return double(engine() >> 11) * 0x1p-53;
}
