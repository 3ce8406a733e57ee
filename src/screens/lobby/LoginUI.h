#pragma once

#include "screens/lobby/LobbyMenu.h"
#include "screens/lobby/LobbyProfileManager.h"
#include "screens/lobby/LoginAvailability.h"
#include "session/BackendLoginResult.h"
#include "ui/widgets/SelectableButton.h"
#include "ui/widgets/Toggle.h"

/// The sign-in form. It is hidden during a sign-in, but still handles its progress and result.
class LoginUI : public LobbyMenu
{
    VIEW_MODEL(LoginUI)
    CONTROL(TextField, email)
    CONTROL(TextField, password)
    CONTROL(Toggle, remember)
    CONTROL(SelectableButton, signIn) ///< has the keyboard focus if the form was filled automatically
    WIDGET(playAsGuest)
    WIDGET(createAccount)
    WIDGET(forgotPassword)
    WIDGET(keyMissing)

public:
    /// The e-mail address and password of the current sign-in. Empty for a guest.
    static inline std::string CachedEmail;
    static inline std::string CachedPassword;

    Event<> OnLoginButtonPressed; ///< emitted when a sign-in begins
    LoginAvailability Availability;
    CHILD(LobbyProfileManager, profiles) ///< declared after `Availability`, to which it subscribes

public:
    explicit LoginUI(LobbyManager &lobby);
    ~LoginUI() override;

    /// Fills and shows the form.
    void Setup(std::string_view email, std::string_view password);
    /// Returns whether "remember me" is turned on.
    bool RememberAccountInfo() const { return remember.IsOn(); }
    bool LoginButtonsAreReady() const { return Availability.IsOpen(); }

    void OnLoginPressed();
    void OnLoginAsGuestButtonPressed();
    void Login(std::string email, std::string password);
    void LoginAsGuest();
    void OnCancelLogin();

    /// Clears the form and the cached password. Currently unused.
    void ClearUILoginData();

protected:
    void OnShown() override;

private:
    void SubscribeToSession();
    void Fill(std::string_view email, std::string_view password);
    void RefreshButtons();

    void BeginLogin();
    void OnLoginSuccess(const BackendLoginResult &result);
    void OnAnonymousUserCreated(const BackendLoginResult &result, const std::string &guestId);
    void OnLoginFailure(const std::string &message);
    void CancelSignIn();
    void ShowProgress(std::string_view textKey);

    bool loggingIn = false;
    Subscriptions subscriptions;
};
