#include "tests/stories/Story.h"

#include "engine/DeploymentConfig.h"
#include "engine/LocalizationManager.h"
#include "server/SampleData.h"
#include "session/UpdateAvailablePopup.h"
#include "ui/GenericPopup.h"

namespace
{
/// What the game does once, at its start.
class GameStart : public testing::Environment
{
    void SetUp() override
    {
        NetworkClient::Initialize();
        StepThrough(LocalizationManager::Initialize("English"));
    }
};
[[maybe_unused]] const auto *gameStart = testing::AddGlobalTestEnvironment(new GameStart);
} // namespace

Story::Story()
{
    auto deployment = *DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development);
    deployment.ServerPort = port;
    deployment.ApiUrl = server->WebApi.Url();
    deployment.FallbackDataUrl = server->WebApi.Url() + "/configData.json";
    SetActiveDeployment(deployment);
    SampleData::Load();
    popups.SetActive(true);
    popups.Register<UpdateAvailablePopup>();
}

Story::~Story()
{
    NetworkClient::Disconnect({}, false, false);
    NetworkClient::SessionLoginData.reset();
    Scenes::Clear();
    server.reset();
    PersistentData::Delete("Practice server");
}

BackendLoginResult Story::Register(const std::string &username)
{
    return {.SessionTicket = server->Players.IssueTicket(server->Players.Add(username))};
}

std::string Story::Message() const
{
    auto *popup = popups.GetPopup<GenericPopup>();
    return popup->IsOpen() ? popup->message.Text() : "";
}
