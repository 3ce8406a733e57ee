#pragma once

#include <map>

#include "server/account/SignIn.h"

/// Protects accounts with codes that a player receives by phone. The server sends no SMS, so it prints the
/// code to the terminal. The code is not logged, because the log is saved to a file.
class PhoneCodes
{
public:
    PhoneCodes(GameServer &gameServer, SignIn &signIn);

    /// Returns the player's valid code, or an empty text.
    std::string CodeOf(const Player &player) const;

private:
    struct Code {
        std::string Text;
        DateTime Expires;
        std::string NewPhone; ///< phone number that the code confirms; empty if the code is for a sign-in
        int WrongAttempts = 0;
    };

    void Send(const Player &player, std::string newPhone);
    /// Returns whether further attempts are rejected until the player's code has expired.
    bool HasTooManyWrongAttempts(const Player &player) const;
    /// Returns and removes the player's code if the text matches it, so that each code can be used only once.
    std::optional<Code> TakeCode(const Player &player, std::string_view encryptedText);

    /// Sends the player a code if the account is protected. Returns true if the player must enter a code
    /// before the sign-in can continue.
    bool RequestCode(GameServer::Session &session, Player &player);
    void Register(const GameServer::Session &session, std::string_view encryptedNumber);
    void Confirm(const GameServer::Session &session, std::string_view encryptedCode);
    void SignInWithCode(GameServer::Session &session, std::string_view encryptedCode);

    GameServer &gameServer;
    SignIn &signIn;
    std::map<const Player *, Code> codes;
};
