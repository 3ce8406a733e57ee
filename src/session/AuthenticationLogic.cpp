/*
 * Runs the account requests in the background and reports their outcome through callbacks. Each
 * public function starts a routine that awaits AccountService and calls either the success or the
 * failure callback. Both kinds of login share one routine and AwaitLogin, and differ in how they
 * treat a result. A login to an existing account also invokes OnLoginSuccessful, but a newly
 * created guest account goes to its own callback instead.
 */
#include "session/AuthenticationLogic.h"

#include "base/Guid.h"
#include "base/Log.h"
#include "engine/Preferences.h"
#include "engine/SingleRoutine.h"
#include "session/AccountService.h"
#include "session/DebugLoginStopwatch.h"

using namespace AuthenticationLogic;

namespace
{
// One routine for each kind of request, so that CancelLogin can stop a login without touching a
// registration or a recovery.
SingleRoutine login;
SingleRoutine registration;
SingleRoutine recovery;

Routine<> AwaitLogin(Routine<BackendLoginResult> request, LoginCallback onResult, ErrorCallback onFailure)
{
    DebugLoginStopwatch::Restart();
    try {
        // The callback runs inside the try block, so an AccountServiceError thrown by it would
        // also reach onFailure. Other exceptions pass through.
        onResult(co_await request);
    } catch (const AccountServiceError &error) {
        Log::Info(std::string("Login failed: ") + error.what());
        onFailure(error.what());
    }
}

void ReportSuccess(const BackendLoginResult &result, const LoginCallback &onSuccess)
{
    Log::Info("Signed in at the account service");
    // The caller's callback comes first, so whatever it sets up is in place when OnLoginSuccessful
    // is invoked.
    onSuccess(result);
    OnLoginSuccessful(result);
    Log::Info("Invoked login result");
}

Routine<> AwaitRegistration(std::string username, std::string email, std::string password,
                            RegistrationCallback onSuccess, ErrorCallback onFailure)
{
    try {
        co_await AccountService::Register(username, email, password);
        Log::Info("Registration successful");
        // Hands the credentials back because registering returns no session ticket. A separate
        // login is needed to get one.
        onSuccess(email, password);
    } catch (const AccountServiceError &error) {
        Log::Info(std::string("Registration failed: ") + error.what());
        onFailure(error.what());
    }
}

Routine<> AwaitRecovery(std::string email, std::function<void()> onSuccess, ErrorCallback onFailure)
{
    try {
        co_await AccountService::SendRecoveryEmail(email);
        Log::Info("Account recovery successful");
        onSuccess();
    } catch (const AccountServiceError &error) {
        Log::Info(std::string("Account recovery failed: ") + error.what() + " - " + error.Code);
        onFailure(error.what());
    }
}
} // namespace

void AuthenticationLogic::Login(std::string email, std::string password, LoginCallback onSuccess,
                                ErrorCallback onFailure)
{
    const auto onResult = [onSuccess](const BackendLoginResult &result) { ReportSuccess(result, onSuccess); };
    login.Start(AwaitLogin(AccountService::SignInWithEmail(email, password), onResult, onFailure));
}

void AuthenticationLogic::LoginAnonymous(LoginCallback onSuccess, ErrorCallback onFailure,
                                         GuestCreatedCallback onRegistration)
{
    // Loads changes by other running instances of the game, which may have created this device's guest
    // account.
    Preferences::Refresh();
    auto guestId = Preferences::GetString(GUEST_CUSTOM_ID_PLAYERPREF);
    // Without a stored id the device gets a new random one, which makes the service create a new
    // guest account.
    if (guestId.empty())
        guestId = Guid::New().ToText();
    // Captures copies, because the callback runs after this function has returned.
    const auto onResult = [=](const BackendLoginResult &result) {
        if (!result.NewlyCreated)
            return ReportSuccess(result, onSuccess);
        Log::Info("It was a registration.");
        // The new id is not stored here, so the receiver gets it along with the result. If it were
        // lost, the next guest login would create yet another account.
        onRegistration(result, guestId);
    };
    login.Start(AwaitLogin(AccountService::SignInAsGuest(guestId), onResult, onFailure));
}

void AuthenticationLogic::Register(std::string username, std::string email, std::string password,
                                   RegistrationCallback onSuccess, ErrorCallback onFailure)
{
    registration.Start(AwaitRegistration(username, email, password, onSuccess, onFailure));
}

void AuthenticationLogic::SendAccountRecoveryEmail(std::string email, std::function<void()> onSuccess,
                                                   ErrorCallback onFailure)
{
    Log::Info("SendAccountRecoveryEmail");
    recovery.Start(AwaitRecovery(email, onSuccess, onFailure));
}

void AuthenticationLogic::CancelLogin()
{
    // Stops guest logins as well as logins by email, since both use this routine.
    login.Stop();
}

void AuthenticationLogic::CancelAll()
{
    for (auto *request : {&login, &registration, &recovery})
        request->Stop();
}
