#pragma once

#include <string_view>
#include <vector>

#include "engine/DeploymentInfo.h"

/// The server environments that the game can connect to, and which of them this build uses.
class DeploymentConfig
{
public:
    /// Contains the environments from Deployments.cpp.
    static DeploymentConfig &Instance();

    DeploymentConfig(DeploymentTarget target, std::vector<DeploymentInfo> deployments);

    /// Return the environment for this build or for the given target, or `nullptr` if there is none.
    const DeploymentInfo *GetActiveDeployment() const { return GetDeployment(target); }
    const DeploymentInfo *GetDeployment(DeploymentTarget target) const;

    /// Changes the game server's address in this build's environment. Does nothing in production builds.
    void TryToOverrideActiveDeployment(std::string_view gameHost, int gamePort);

    // Not used by the game.
    void SetTarget(DeploymentTarget target) { this->target = target; }

private:
    DeploymentTarget target;
    std::vector<DeploymentInfo> deployments;
};

/// Returns the environment in use, or `nullptr` during startup. Do not store the pointer, because the
/// environment can be switched while the game runs.
const DeploymentInfo *ActiveDeployment();
void SetActiveDeployment(const DeploymentInfo &deployment);

/// Returns the pass phrase that encrypts saved passwords, from the environment variable SKARVELIN_PASS_PHRASE
/// or a default. It must never change, because saved passwords could then not be decrypted.
std::string_view LocalPassPhrase();
