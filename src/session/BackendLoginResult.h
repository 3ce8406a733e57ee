#pragma once

#include <string>

#include "base/DateTime.h"

/// What the account service answers to a sign-in. The ticket proves it to the game and chat servers.
struct BackendLoginResult {
    struct AccountInfo {
        std::string Username;
        std::string Email; ///< empty for a guest
        DateTime CreatedUtc;
    };

    std::string SessionTicket;
    std::string EntityToken;
    bool NewlyCreated = false; ///< the account was made by this sign-in
    AccountInfo Account;
};
