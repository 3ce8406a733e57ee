#include "session/DebugLoginStopwatch.h"

#include <cmath>
#include <optional>

#include "base/Log.h"
#include "engine/Clock.h"
#include "engine/DeploymentConfig.h"

namespace
{
std::optional<double> started;
}

void DebugLoginStopwatch::Restart()
{
    started = Clock::Now();
}

void DebugLoginStopwatch::Stop()
{
    const auto *deployment = ActiveDeployment();
    if (!started || !deployment || !deployment->EnableDebugTools)
        return;
    const auto milliseconds = std::lround((Clock::Now() - *started) * 1000);
    started.reset();
    Log::Info("Login took " + std::to_string(milliseconds / 1000) + "s " +
              std::to_string(milliseconds % 1000) + "ms");
}
