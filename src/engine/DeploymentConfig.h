#pragma once

#include <string_view>
#include <vector>

#include "engine/DeploymentInfo.h"

/// The environments that this build knows, and the one it is made for.
class DeploymentConfig
{
public:
    /// The environments of Deployments.cpp.
    static DeploymentConfig &Instance();

    DeploymentConfig(DeploymentTarget target, std::vector<DeploymentInfo> deployments);

    /// The record of this build's target, or of another one; null when there is none.
    const DeploymentInfo *GetActiveDeployment() const { return GetDeployment(target); }
    const DeploymentInfo *GetDeployment(DeploymentTarget target) const;

    /// Puts another game server into the active record, except in production.
    void TryToOverrideActiveDeployment(std::string_view gameHost, int gamePort);

    // Without a caller in the game.
    void SetTarget(DeploymentTarget target) { this->target = target; }

private:
    DeploymentTarget target;
    std::vector<DeploymentInfo> deployments;
};

/// The environment in use; null until the start has chosen one. A switch replaces it, so look it up at
/// every use.
const DeploymentInfo *ActiveDeployment();
void SetActiveDeployment(const DeploymentInfo &deployment);

/// For SimpleEncryption; set by SKARVELIN_PASS_PHRASE. The same in every environment and version, or
/// players lose what is remembered.
std::string_view LocalPassPhrase();
