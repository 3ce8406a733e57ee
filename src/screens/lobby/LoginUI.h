#pragma once

#include "screens/lobby/LobbyMenu.h"
#include "screens/lobby/LobbyProfileManager.h"
#include "screens/lobby/LoginAvailability.h"
#include "session/BackendLoginResult.h"
#include "ui/widgets/SelectableButton.h"
#include "ui/widgets/Toggle.h"

/// The sign-in form. It is hidden while a sign-in is under way, and follows that to its end nevertheless.
class LoginUI : public LobbyMenu
{
    SCREEN(LoginUI)
    CONTROL(TextField, email)
    CONTROL(TextField, password)
    CONTROL(Toggle, remember)
    CONTROL(SelectableButton, signIn) ///< selected when the form was filled for the player
    WIDGET(playAsGuest)
    WIDGET(createAccount)
    WIDGET(forgotPassword)
    WIDGET(keyMissing)

public:
    /// Of the sign-in that is under way; empty for a guest's.
    static inline std::string CachedEmail;
    static inline std::string CachedPassword;

    Event<> OnLoginButtonPressed; ///< a sign-in has begun
    LoginAvailability Lock;
    CHILD(LobbyProfileManager, profiles) ///< after the lock, which it follows

public:
    explicit LoginUI(LobbyManager &lobby);
    ~LoginUI() override;

    /// Shows the form, filled.
    void Setup(std::string_view email, std::string_view password);
    bool RememberAccountInfo() const { return remember.IsOn(); }
    bool LoginButtonsAreReady() const { return Lock.IsOpen(); }

    void OnLoginPressed();
    void OnLoginAsGuestButtonPressed();
    void Login(std::string email, std::string password);
    void LoginAsGuest();
    void OnCancelLogin();

    // Without a caller in the game.
    /// Forgets what was typed.
    void ClearUILoginData();

protected:
    void OnShown() override;

private:
    void FollowTheSession();
    void Fill(std::string_view email, std::string_view password);
    void RefreshButtons();

    void BeginLogin();
    void OnLoginSuccess(const BackendLoginResult &result);
    void OnAnonymousUserCreated(const BackendLoginResult &result, const std::string &guestId);
    void OnLoginFailure(const std::string &message);
    void CallOff();
    void ShowProgress(std::string_view textKey);

    bool loggingIn = false;
    Subscriptions subscriptions;
};
