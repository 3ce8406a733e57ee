#include "engine/Patience.h"

#include "engine/ThisFrame.h"

namespace
{
constexpr double LongestWait = 5; ///< the loading popup gives up then, too

ThisFrame hasPressed;
double end = 0;
} // namespace

void Patience::OnPress()
{
    hasPressed.Set();
    end = 0;
}

void Patience::OnRequest()
{
    if (hasPressed)
        end = Clock::Now() + LongestWait;
}

bool Patience::Lasts()
{
    return Clock::Now() < end;
}
