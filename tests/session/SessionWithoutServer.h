#pragma once

#include "session/MessageHandlers.h"
#include "session/NetworkClient.h"

/// The session's rows and a link that never connects: what is sent stays in this process.
struct SessionWithoutServer {
    SessionWithoutServer()
    {
        NetworkClient::Connection.Open("127.0.0.1", 1);
        NetworkClient::Initialize();
    }
    ~SessionWithoutServer()
    {
        NetworkClient::Connection.Close();
        MessageHandlers::Clear();
        NetworkClient::SessionLoginData.reset();
    }
};
