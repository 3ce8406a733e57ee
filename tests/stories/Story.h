#pragma once

#include <gtest/gtest.h>

#include "engine/PersistentData.h"
#include "engine/Scenes.h"
#include "server/PracticeServer.h"
#include "session/NetworkClient.h"
#include "tests/FreePort.h"
#include "tests/StepUntil.h"
#include "ui/PopupManager.h"

/// Plays the game against a practice server of its own. Client and server go by the same frame clock.
class Story : public testing::Test
{
protected:
    Story();
    ~Story() override;

    /// Makes a player, for whom the account service answers with a ticket.
    BackendLoginResult Register(const std::string &username);
    /// What the message popup says; empty when it is not open.
    std::string Message() const;

    const int port = FreePort();
    std::unique_ptr<PracticeServer> server = std::make_unique<PracticeServer>(port);
    PopupManager popups;
};
