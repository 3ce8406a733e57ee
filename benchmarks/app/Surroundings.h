#pragma once

#include <QTemporaryDir>

#include "data/shop/ShopDatabase.h"
#include "engine/DeploymentConfig.h"
#include "server/PracticeServer.h"
#include "server/SampleData.h"
#include "tests/KnownAchievements.h"
#include "tests/ReservedPort.h"

/// Enables software rendering without a display, and gives the game an empty data folder, which is deleted
/// with the returned object. Must be called before QGuiApplication is created.
[[nodiscard]] inline QTemporaryDir PrepareForBenchmark()
{
    QTemporaryDir files;
    qputenv("XDG_DATA_HOME", files.path().toLocal8Bit());
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    AchieveEverything("Ann"); // prevents toasts about achievements, which would affect the measurements
    return files;
}

/// Starts a practice server in this process. Games that are created afterwards connect to it.
[[nodiscard]] inline std::unique_ptr<PracticeServer> StartPracticeServer()
{
    SampleData::Load();
    auto deployment = *DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development);
    const ReservedPort port, chatPort;
    deployment.ServerPort = port;
    deployment.ChatServicePort = chatPort;
    auto server = std::make_unique<PracticeServer>(port, 0, chatPort);
    deployment.ApiUrl = server->WebApi.Url();
    DeploymentConfig::Instance() = DeploymentConfig(deployment.Target, {deployment});
    return server;
}

/// Adds copies of the general store's items until it has the given number of items.
inline void FillShop(size_t itemCount)
{
    auto &listings = ShopDatabase::ItemsByShopType.At(ShopType::GeneralStore);
    for (size_t next = 0; listings.size() < itemCount; ++next)
        listings.push_back(listings[next]);
}
