#pragma once

#include <QTemporaryDir>

#include "data/shop/ShopDatabase.h"
#include "engine/DeploymentConfig.h"
#include "server/PracticeServer.h"
#include "server/SampleData.h"
#include "tests/KnownAchievements.h"
#include "tests/ReservedPort.h"

/// Call it before the application is made: windows are drawn in memory without a graphics card, and the
/// game's files begin empty and last as long as the answer.
[[nodiscard]] inline QTemporaryDir UseTemporaryFiles()
{
    QTemporaryDir files;
    qputenv("XDG_DATA_HOME", files.path().toLocal8Bit());
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    AchieveEverything("Ann"); // toasts are drawn, too
    return files;
}

/// A server in this process, to which a game that is made afterwards talks.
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

/// Lists the sample data's goods again and again, until the general store has that many cards.
inline void FillShop(size_t cards)
{
    auto &listings = ShopDatabase::ItemsByShopType.At(ShopType::GeneralStore);
    for (size_t next = 0; listings.size() < cards; ++next)
        listings.push_back(listings[next]);
}
