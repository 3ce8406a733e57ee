#pragma once

#include <map>

#include "server/account/SignIn.h"

/// Guards accounts with codes that go to their players' phones. There is no phone here, so a code is written
/// to the terminal, and not to the log, which ends up in a file.
class PhoneCodes
{
public:
    PhoneCodes(GameLink &link, SignIn &signIn);

    /// The one that would be right now; empty when there is none.
    std::string CodeOf(const Player &player) const;

private:
    struct Code {
        std::string Text;
        DateTime End;
        std::string NewPhone; ///< which the code registers; empty at a sign-in
        /// By device. Those on which he has never played share one number, so that whoever guesses there
        /// keeps nobody from his own.
        std::map<std::string, int> WrongTries;
    };

    void Send(const Player &player, std::string newPhone);
    /// Of the code that would be right now.
    int &WrongTries(const GameLink::Session &session, const Player &player);
    /// A right code is good once, and after too many wrong ones not at all.
    std::optional<Code> Use(const GameLink::Session &session, const Player &player,
                            std::string_view encryptedText);

    /// True when he has to prove first that he has the account's phone.
    bool Ask(GameLink::Session &session, Player &player);
    void Register(const GameLink::Session &session, std::string_view encryptedNumber);
    void Confirm(const GameLink::Session &session, std::string_view encryptedCode);
    void Admit(GameLink::Session &session, std::string_view encryptedCode);

    GameLink &link;
    SignIn &signIn;
    std::map<const Player *, Code> codes;
    /// To each phone that somebody wants to register, and of each code at sign-ins.
    RateLimit<std::string> sent{5, 10 * 60};
};
