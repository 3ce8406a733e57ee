#pragma once

#include <map>

#include "server/account/SignIn.h"

/// Protects accounts with codes that a player receives by phone. The practice server sends no SMS, so it
/// writes the code to the terminal. The code does not go to the log, because that is saved to a file.
class PhoneCodes
{
public:
    PhoneCodes(GameServer &gameServer, SignIn &signIn);

    /// Returns the player's valid code, or an empty text.
    std::string CodeOf(const Player &player) const;

private:
    struct Code {
        std::string Text;
        DateTime End;
        std::string NewPhone; ///< which the code registers; empty at a sign-in
        int WrongTries = 0;
    };

    void Send(const Player &player, std::string newPhone);
    /// Whether no further try is accepted until the player's code has expired.
    bool HasTooManyWrongTries(const Player &player) const;
    /// Accepts a right code once.
    std::optional<Code> Use(const Player &player, std::string_view encryptedText);

    /// Returns true if the player has to enter a code first.
    bool Ask(GameServer::Session &session, Player &player);
    void Register(const GameServer::Session &session, std::string_view encryptedNumber);
    void Confirm(const GameServer::Session &session, std::string_view encryptedCode);
    void Admit(GameServer::Session &session, std::string_view encryptedCode);

    GameServer &gameServer;
    SignIn &signIn;
    std::map<const Player *, Code> codes;
};
