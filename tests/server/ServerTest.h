#pragma once

#include <gtest/gtest.h>

#include "engine/PersistentData.h"
#include "server/PracticeServer.h"
#include "server/SampleData.h"
#include "tests/ReservedPort.h"
#include "tests/server/BareClient.h"
#include "tests/server/NoQuests.h"

/// A server with one player, Ada, and a client for her.
class ServerTest : public testing::Test
{
protected:
    static void SetUpTestSuite() { SampleData::Load(); }
    ServerTest() { GiveNoQuests(ada); }
    ~ServerTest() override
    {
        client.reset();
        server.reset();
        PersistentData::Delete("Practice server");
    }

    /// Signs Ada in with a new client. Chooses the default game mode for her if she has none.
    LoginDataMessage SignIn()
    {
        if (ada.GameMode == GameMode::NotSelected)
            ada.GameMode = GameMode::Default;
        client.emplace(port);
        client->SignIn(server->Players.IssueTicket(ada), server->WebApi.ConfigVersion(), true);
        return client->Receive<LoginDataMessage>();
    }

    /// Lets the player Ada change her game mode at any time. Tests send `SelectGameModeMessage` with
    /// different modes, to see which message has arrived last.
    void AllowModeChanges()
    {
        server->GameServer.Replace<SelectGameModeMessage>([this](auto &session, const auto &choice) {
            session.Player->GameMode = choice.GameMode;
            server->GameServer.Send(session, choice);
        });
    }

    const ReservedPort port, chatPort;
    std::unique_ptr<PracticeServer> server = std::make_unique<PracticeServer>(port, 0, chatPort);
    Player &ada = server->Players.Add("Ada");
    std::optional<BareClient> client;
};
