#include "engine/SkarvelinAPIManager.h"

#include <QByteArray>

#include "engine/DeploymentConfig.h"
#include "engine/HttpClient.h"

const std::string &SkarvelinAPIManager::BaseApiUrl()
{
    if (const auto *deployment = ActiveDeployment())
        return deployment->ApiUrl;
    throw std::runtime_error("There is no active deployment");
}

std::string SkarvelinAPIManager::PathSegment(std::string_view name)
{
    // Rejects `.` and `..`, because QUrl does not escape dots and would treat these names as folders.
    if (name.empty() || name == "." || name == "..")
        throw WebError("Invalid name in a URL path: \"" + std::string(name) + '"', 404);
    return UrlEscaped(name);
}

std::string SkarvelinAPIManager::UrlEscaped(std::string_view text)
{
    return QByteArray(text.data(), std::ssize(text)).toPercentEncoding().toStdString();
}

Routine<std::string> SkarvelinAPIManager::Get(std::string path)
{
    auto reply = co_await HttpClient::Get(BaseApiUrl() + path);
    if (!reply.Error.empty())
        throw WebError(reply.Error, reply.Status, reply.TimedOut);
    co_return std::move(reply.Body);
}
