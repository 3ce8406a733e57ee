#include "session/DebugLoginStopwatch.h"

#include <cmath>

#include "base/Log.h"
#include "engine/Clock.h"
#include "engine/DeploymentConfig.h"

namespace
{
std::optional<double> started;
std::optional<long> elapsed;
} // namespace

void DebugLoginStopwatch::Restart()
{
    started = Clock::Now();
}

void DebugLoginStopwatch::Stop()
{
    elapsed.reset();
    const auto *deployment = ActiveDeployment();
    if (!started || !deployment || !deployment->EnableDebugTools)
        return;
    const auto milliseconds = std::lround((Clock::Now() - *started) * 1000);
    started.reset();
    elapsed = milliseconds;
    Log::Info("Login took " + std::to_string(milliseconds / 1000) + "s " +
              std::to_string(milliseconds % 1000) + "ms");
}

std::optional<long> DebugLoginStopwatch::ElapsedMilliseconds()
{
    return elapsed;
}
