#pragma once

#include "session/MessageHandlers.h"
#include "session/NetworkClient.h"

/// Registers the session's message handlers and creates a connection object that never connects. Sent
/// messages do not leave the process.
struct SessionWithoutServer {
    SessionWithoutServer()
    {
        NetworkClient::Connection.CreateClient("127.0.0.1", 1);
        NetworkClient::Initialize();
    }
    ~SessionWithoutServer()
    {
        NetworkClient::Connection.Close();
        MessageHandlers::Clear();
        NetworkClient::SessionLoginData.reset();
    }
};
