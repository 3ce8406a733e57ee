#pragma once

#include <string>

#include "base/DateTime.h"

/// The account service's response to a sign-in. The game server and the chat server accept the session ticket
/// as proof of identity.
struct BackendLoginResult {
    struct AccountInfo {
        std::string Username;
        std::string Email; ///< empty for a guest
        DateTime CreatedUtc;
    };

    std::string SessionTicket;
    std::string EntityToken;
    bool NewlyCreated = false; ///< true if this sign-in created the account
    AccountInfo Account;
};
