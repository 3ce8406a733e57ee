#pragma once

#include <QTest>

#include "engine/LocalizationManager.h"
#include "screens/lobby/LobbyManager.h"
#include "server/account/Password.h"
#include "tests/Hand.h"
#include "tests/stories/Story.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/LoadingPopup.h"

/// What the stories of signing in share: the lobby's forms, and the player's mouse and keys.
class LobbyStory : public Story
{
protected:
    static constexpr auto Secret = "lamp oil 77";

    LobbyManager &Lobby() { return dynamic_cast<LobbyManager &>(game->stage.layers[0]); }
    LoginUI &Form() { return Lobby().LoginUI; }
    static std::string Text(std::string_view key) { return LocalizationManager::GetLocalizedValue(key); }
    static std::string EmailOf(const std::string &username) { return username + "@farrow.test"; }

    /// A player who signs in with `EmailOf` his name and `Secret`.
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
    /// Waits for a message.
    std::string NextMessage()
    {
        StepUntil([&] { return !Message().empty(); });
        return Message();
    }
    void CloseMessage()
    {
        Popup<GenericPopup>().close.click();
        Pass(0.5);
    }

    // In the window, once it has stopped moving
    void Click(const Widget &widget) { Hand(Settled()).Click(widget); }
    void Tap(const Widget &widget)
    {
        Hand hand(Settled());
        hand.Touch(hand.At(widget));
        hand.Lift();
    }
    /// Tab and line feed are those keys.
    void Type(std::string_view keys)
    {
        Settled();
        for (const char key : keys)
            QTest::keyClick(&Window(), key == '\n' ? '\r' : key);
    }
    void Look(const QString &picture)
    {
        Settled();
        Picture(picture);
    }

private:
    QQuickView &Settled()
    {
        Window();
        Pass(0.5);
        return Window();
    }
};
