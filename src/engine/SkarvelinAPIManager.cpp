#include "engine/SkarvelinAPIManager.h"

#include <stdexcept>

#include "engine/DeploymentConfig.h"
#include "engine/HttpClient.h"

const std::string &SkarvelinAPIManager::BaseApiUrl()
{
    if (const auto *deployment = ActiveDeployment())
        return deployment->ApiUrl;
    throw std::runtime_error("There is no active deployment to ask");
}

Routine<std::string> SkarvelinAPIManager::Get(std::string path)
{
    auto reply = co_await HttpClient::Get(BaseApiUrl() + path);
    if (!reply.Error.empty())
        throw std::runtime_error(reply.Error);
    co_return std::move(reply.Body);
}
