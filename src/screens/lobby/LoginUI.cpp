/*
 * Drives a sign-in from the form, a saved account or a guest button to the game server. The
 * backend request comes first, and its result is handed to `NetworkClient::SetupClient`. Meanwhile
 * the menus are hidden and `loggingIn` allows progress to be shown and cancelled. Failure and
 * cancelling both go through `CancelSignIn`, which returns to the form, and showing the form
 * resets the state of the attempt.
 */
#include "screens/lobby/LoginUI.h"

#include "data/loading/FullReadonlyDatabase.h"
#include "engine/LocalizationManager.h"
#include "engine/Preferences.h"
#include "screens/account/EULAPopup.h"
#include "screens/lobby/LobbyManager.h"
#include "session/AuthenticationLogic.h"
#include "session/GameManager.h"
#include "session/NetworkClient.h"
#include "session/RememberedLogin.h"
#include "state/player/PlayerData.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
bool MayLogIn()
{
    // The config data may still be missing although a button was pressed, and a second sign-in
    // must not start over an open connection. Either case is only logged.
    if (!NetworkClient::IsConnected() && FullReadonlyDatabase::AllConfigData())
        return true;
    Log::Info("Not logging in because we're already connected or we don't have the config data yet");
    return false;
}

void AfterUserAgreement(std::function<void()> signIn)
{
    if (EULAPopup::NeedToShowPopup())
        Popups::Open<EULAPopup>(std::move(signIn));
    else
        signIn();
}

void ClearCachedPassword()
{
    LoginUI::CachedEmail.clear();
    LoginUI::CachedPassword.clear();
}
} // namespace

LoginUI::LoginUI(LobbyManager &lobby) : LobbyMenu(lobby, LobbyView::MainMenu)
{
    password.SetMasked(true);
    Fill(RememberedLogin::Email(), RememberedLogin::Password());
    RefreshButtons();
    // Follows `panel` in the list, so the saved accounts pop in after the form itself.
    animatedWidgets.push_back(&profiles.panel);

    WhileActive(email.OnSubmit, [this] { signIn.click(); });
    WhileActive(password.OnSubmit, [this] { signIn.click(); });
    WhileActive(remember.OnTurnedOn, [] { RememberedLogin::SetEnabled(true); });
    WhileActive(remember.OnTurnedOff, [] { RememberedLogin::SetEnabled(false); });
    WhileActive(signIn.OnClick, [this] { OnLoginPressed(); });
    WhileActive(playAsGuest.OnClick, [this] { OnLoginAsGuestButtonPressed(); });
    // The lobby constructs this form before its other menus, so they may be reached only from
    // handlers that run later, and not in this constructor.
    WhileActive(createAccount.OnClick, [&lobby] { lobby.registration.InitMenu(); });
    WhileActive(forgotPassword.OnClick, [&lobby] { lobby.recovery.InitMenu(); });
    SubscribeToSession();
}

LoginUI::~LoginUI()
{
    ClearCachedPassword();
}

void LoginUI::SubscribeToSession()
{
    // These subscriptions stay active while the form is hidden, unlike those made with
    // `WhileActive`. `BeginLogin` hides the form, and progress, cancelling and a change of
    // deployment must still be handled then.
    subscriptions.Subscribe(Availability.OnChanged, [this] { RefreshButtons(); });
    subscriptions.Subscribe(PopupManager::Instance().GetPopup<LoadingPopup>()->cancel.OnClick,
                            [this] { OnCancelLogin(); });
    subscriptions.Subscribe(NetworkClient::OnBeginRestoringConfigMatch,
                            [this] { ShowProgress("loading_database_data"); });
    subscriptions.Subscribe(NetworkClient::OnConfigVersionMatchRestored,
                            [this] { ShowProgress("logging_in"); });
    subscriptions.Subscribe(GameManager::OnDataInitFailed, [] { Log::Warning("OnDatabaseInitFailed"); });
    subscriptions.Subscribe(GameManager::OnChangeDeployment, [this] {
        // Stops the pending backend requests before resetting the connection, so that no response
        // for the old deployment continues the sign-in.
        AuthenticationLogic::CancelAll();
        CancelSignIn();
    });
}

void LoginUI::Setup(std::string_view email, std::string_view password)
{
    Fill(email, password);
    InitMenu();
}

void LoginUI::ClearUILoginData()
{
    Fill({}, {});
    ClearCachedPassword();
}

void LoginUI::OnShown()
{
    // Cancels a sign-in that is in progress, because its response would need the cached password, which is
    // cleared here.
    AuthenticationLogic::CancelLogin();
    // From here on `ShowProgress` and `OnCancelLogin` do nothing until `BeginLogin` sets the flag
    // again.
    loggingIn = false;
    ClearCachedPassword();
    PlayerData::LoginDataInitialized = false;
    remember.SetOn(RememberedLogin::IsEnabled());
    LobbyMenu::OnShown();
}

void LoginUI::OnLoginPressed()
{
    // Spaces around the e-mail are ignored, so an e-mail of only spaces counts as empty. The
    // password is used exactly as typed.
    if (email.TrimmedText().empty())
        Popups::ShowLocalized("enter_email");
    else if (password.Text().empty())
        Popups::ShowLocalized("enter_password");
    else
        AfterUserAgreement([this] { Login(email.TrimmedText(), password.Text()); });
}

void LoginUI::OnLoginAsGuestButtonPressed()
{
    AfterUserAgreement([this] { LoginAsGuest(); });
}

void LoginUI::Login(std::string email, std::string password)
{
    if (!MayLogIn())
        return;
    // Caches the arguments and not the text of the fields, because a saved account signs in
    // without filling the form. `OnLoginSuccess` and `LobbyProfileManager` read these values when
    // the response arrives.
    CachedEmail = email;
    CachedPassword = password;
    AuthenticationLogic::Login(email, password, std::bind_front(&LoginUI::OnLoginSuccess, this),
                               std::bind_front(&LoginUI::OnLoginFailure, this));
    BeginLogin();
}

void LoginUI::LoginAsGuest()
{
    if (!MayLogIn())
        return;
    AuthenticationLogic::LoginAnonymous(std::bind_front(&LoginUI::OnLoginSuccess, this),
                                        std::bind_front(&LoginUI::OnLoginFailure, this),
                                        std::bind_front(&LoginUI::OnAnonymousUserCreated, this));
    BeginLogin();
}

void LoginUI::OnCancelLogin()
{
    // The loading popup is shared with other parts of the game, so its cancel button counts only
    // during a sign-in. Once the client is connected, it no longer has an effect here.
    if (loggingIn && !NetworkClient::IsConnected())
        CancelSignIn();
}

void LoginUI::BeginLogin()
{
    // Must come before `ShowProgress`, which returns at once while the flag is false. Hiding the
    // menus emits no `OnMenuChanged`, so `OnLeaveLobby` reports it.
    loggingIn = true;
    lobby.DeactivateMenus();
    lobby.OnLeaveLobby();
    ShowProgress("logging_in");
    NetworkClient::CanConnect = true;
    OnLoginButtonPressed();
}

void LoginUI::OnLoginSuccess(const BackendLoginResult &result)
{
    // With remembering turned off, a successful sign-in also erases what was stored earlier.
    // Otherwise only an account with an e-mail that was entered or picked is stored, and the
    // fields are filled to match.
    if (!RememberedLogin::IsEnabled()) {
        RememberedLogin::Forget();
    } else if (result.Account.Email.empty()) {
        Log::Info("Account isn't verified - not saving email and password as they don't exist.");
    } else if (!CachedEmail.empty()) { // empty if a guest account signs in without the form
        RememberedLogin::Store(CachedEmail, CachedPassword);
        Fill(CachedEmail, CachedPassword);
    }
    Log::Info("Fetching the user data");
    NetworkClient::SetupClient(result);
}

void LoginUI::OnAnonymousUserCreated(const BackendLoginResult &result, const std::string &guestId)
{
    Log::Info("Anonymous user created. Logging in with custom ID...");
    // Copies the result, because the player may answer the question below long after this method
    // has returned.
    const auto continueSignIn = [this, result] {
        ShowProgress("logging_in");
        NetworkClient::SetupClient(result);
    };
    // Saves the guest id unless it is already stored on this device. All game servers use the same guest id.
    if (Preferences::GetString(AuthenticationLogic::GUEST_CUSTOM_ID_PLAYERPREF) == guestId)
        return continueSignIn();
    Preferences::SetString(AuthenticationLogic::GUEST_CUSTOM_ID_PLAYERPREF, guestId);
    // If saving fails, the sign-in pauses and the player decides. Accepting continues with the id
    // unsaved and brings the loading popup back through `ShowProgress`.
    if (Preferences::Save())
        return continueSignIn();
    Popups::HideLoading();
    Popups::Ask("guest_not_stored", continueSignIn,
                {.actionKey = "play_as_guest",
                 .declineAction =
                     [this] {
                         // Without this, a later attempt with the same id would find it in the
                         // preferences and skip the question.
                         Preferences::DeleteKey(AuthenticationLogic::GUEST_CUSTOM_ID_PLAYERPREF);
                         CancelSignIn();
                     },
                 .canCloseFromBackgroundClicks = false});
}

void LoginUI::OnLoginFailure(const std::string &message)
{
    CancelSignIn(); // called first, because it closes the loading popup
    Popups::ShowLocalized("login_error", {message});
}

void LoginUI::CancelSignIn()
{
    // Withdraws the permission that `BeginLogin` gave. Opening the main menu afterwards runs
    // `OnShown` if the form was hidden, which clears `loggingIn` and the cached password.
    NetworkClient::CanConnect = false;
    NetworkClient::Disconnect({}, false, false); // the client may still be connecting
    lobby.OpenLobbyMenuByType(LobbyView::MainMenu);
}

void LoginUI::ShowProgress(std::string_view textKey)
{
    // The connection events that lead here can also arrive when this form has no sign-in in
    // progress, and must not open the popup then.
    if (!loggingIn)
        return;
    auto &loading = Popups::Prepare<LoadingPopup>();
    loading.Initialize(LocalizationManager::GetLocalizedValue(textKey), false);
    loading.cancel.SetVisible(true);
}

void LoginUI::Fill(std::string_view email, std::string_view password)
{
    this->email.SetText(email);
    this->password.SetText(password);
    // Selects the button only if both fields have text. With just an e-mail, as after a failed
    // decryption, it stays deselected.
    signIn.Deselect();
    if (!email.empty() && !password.empty())
        signIn.Select();
}

void LoginUI::RefreshButtons()
{
    // Covers only the form's own buttons. `LobbyProfileManager` listens to the same event for the
    // saved accounts.
    keyMissing.SetVisible(LoginAvailability::LacksServerKey());
    for (auto *button :
         std::initializer_list<Widget *>{&signIn, &playAsGuest, &createAccount, &forgotPassword})
        button->SetInteractable(LoginButtonsAreReady());
}
