#pragma once

#include <string_view>
#include <vector>

#include "engine/DeploymentInfo.h"

/// The deployments that the game can connect to, such as the test and the production servers, and which of
/// them this build uses.
class DeploymentConfig
{
public:
    /// Contains the deployments from Deployments.cpp.
    static DeploymentConfig &Instance();

    DeploymentConfig(DeploymentTarget target, std::vector<DeploymentInfo> deployments);

    /// Return the deployment for this build or for the given target, or `nullptr` if there is none.
    const DeploymentInfo *GetActiveDeployment() const { return GetDeployment(target); }
    const DeploymentInfo *GetDeployment(DeploymentTarget target) const;

    /// Changes the address of the game server that this build uses. Does nothing in production builds.
    void TryToOverrideActiveDeployment(std::string_view gameHost, int gamePort);

    /// Currently unused.
    void SetTarget(DeploymentTarget target) { this->target = target; }

private:
    DeploymentTarget target;
    std::vector<DeploymentInfo> deployments;
};

/// Returns the deployment in use, or `nullptr` during startup. Do not store the pointer, because the
/// deployment can be switched while the game runs.
const DeploymentInfo *ActiveDeployment();
void SetActiveDeployment(const DeploymentInfo &deployment);

/// Returns the pass phrase that encrypts saved passwords, from the environment variable SKARVELIN_PASS_PHRASE
/// or a default. It must never change, because saved passwords could then not be decrypted.
std::string_view LocalPassPhrase();
