/*
 * Looks up deployments by target and holds the one in use. The list belongs to a
 * `DeploymentConfig`, while the deployment in use is a separate copy that `SetActiveDeployment`
 * replaces.
 */
#include "engine/DeploymentConfig.h"

#include <algorithm>
#include <optional>

#include "base/Enum.h"
#include "base/Log.h"

ENUM_MEMBERS(DeploymentTarget, None, Development, Stage, Production)

namespace
{
std::optional<DeploymentInfo> active;
}

DeploymentConfig::DeploymentConfig(DeploymentTarget target, std::vector<DeploymentInfo> deployments)
    : target(target), deployments(std::move(deployments))
{
}

// The pointer refers to an element of `deployments`, so a later address override shows through it.
const DeploymentInfo *DeploymentConfig::GetDeployment(DeploymentTarget target) const
{
    const auto found = std::ranges::find(deployments, target, &DeploymentInfo::Target);
    return found == deployments.end() ? nullptr : &*found;
}

void DeploymentConfig::TryToOverrideActiveDeployment(std::string_view gameHost, int gamePort)
{
    if (target == DeploymentTarget::Production)
        return Log::Info("Deployment target is set to production, not overriding");
    // Both host and port are required; one alone changes nothing.
    if (gameHost.empty() || gamePort == 0)
        return Log::Info("No command line arguments found for game host or port");
    const std::string host(gameHost), port = std::to_string(gamePort);
    Log::Info("Overriding active deployment with command line arguments: " + host + ":" + port);
    const auto found = std::ranges::find(deployments, target, &DeploymentInfo::Target);
    if (found == deployments.end())
        return Log::Error("Couldn't find active deployment info.");
    // Changes the entry in the list, not the copy behind `ActiveDeployment`. The new address takes
    // effect there once this entry is passed to `SetActiveDeployment`.
    found->ServerIp = host;
    found->ServerPort = gamePort;
    Log::Info("ServerIp: " + host + " ServerPort: " + port);
}

const DeploymentInfo *ActiveDeployment()
{
    return active ? &*active : nullptr;
}

void SetActiveDeployment(const DeploymentInfo &deployment)
{
    active = deployment;
}
