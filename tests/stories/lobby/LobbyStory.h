#pragma once

#include "engine/LocalizationManager.h"
#include "screens/lobby/LobbyManager.h"
#include "server/account/Password.h"
#include "tests/stories/Story.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/LoadingPopup.h"

/// Fixture for tests of the sign-in forms, which are parts of the `LobbyManager`.
class LobbyStory : public Story
{
protected:
    static constexpr auto Secret = "lamp oil 77";

    LobbyManager &Lobby() { return dynamic_cast<LobbyManager &>(game->stage.layers[0]); }
    LoginUI &Form() { return Lobby().LoginUI; }
    static std::string EmailOf(const std::string &username) { return username + "@farrow.test"; }

    /// Creates a player who signs in with the e-mail address `EmailOf(username)` and the password `Secret`.
    Player &AddAccount(const std::string &username)
    {
        auto &player = AddPlayer(username);
        player.Email = EmailOf(username);
        player.PasswordHash = Password::Hash(Secret);
        return player;
    }
    void BeginSignIn(const std::string &username, const std::string &password = Secret)
    {
        Form().email.Change(EmailOf(username));
        Form().password.Change(password);
        Form().signIn.click();
    }

    bool ReachesGame()
    {
        return StepUntil([] { return Scenes::ActiveScene() == "Game" && !Scenes::IsChanging(); });
    }
    bool ReachesModeChoice()
    {
        return StepUntil([&] { return Lobby().modeSelection.IsActive(); });
    }
};
