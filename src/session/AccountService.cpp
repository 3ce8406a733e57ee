/*
 * Sends the sign-in, registration and recovery requests and turns their answers into results or
 * AccountServiceError. Every public function goes through SendRequest, which picks the address,
 * posts the JSON and checks the answer in the order timeout, no connection, error status, body.
 * The two sign-in functions then pass the JSON to ReadLoginResult, while the others discard it.
 * Errors carry a code for the program and a text for the player.
 */
#include "session/AccountService.h"

#include <QHostAddress>
#include <QUrl>

#include "base/Codec.h"
#include "base/Log.h"
#include "data/account/PasswordLength.h"
#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/DeploymentConfig.h"
#include "engine/HttpClient.h"
#include "engine/LocalizationManager.h"

namespace
{
// Maximum length in bytes. The game server's RSA key cannot encrypt longer texts.
constexpr size_t MaxTicketLength = 117;

// The text is translated when the error is created, so it stays in the language that was active
// then.
AccountServiceError MakeError(const char *code, const char *textKey)
{
    return {code, LocalizationManager::GetLocalizedValue(textKey)};
}

bool IsOnThisDevice(const std::string &url)
{
    const auto host = QUrl(QString::fromStdString(url)).host();
    // The name needs its own test, because QHostAddress parses only numeric addresses and does not
    // look names up. For any other name it holds a null address, which is not a loopback address.
    return host == "localhost" || QHostAddress(host).isLoopback();
}

/// Returns true for https URLs and for servers on this device. Passwords must not be sent unencrypted over a
/// network.
bool IsProtected(const std::string &url)
{
    return QUrl(QString::fromStdString(url)).scheme() == "https" || IsOnThisDevice(url);
}

// Fails in the same way if there is no deployment and if its address is not protected, so no
// request leaves the game in either case.
std::string ServiceUrl()
{
    const auto *deployment = ActiveDeployment();
    if (deployment && IsProtected(deployment->AccountServiceUrl))
        return deployment->AccountServiceUrl;
    Log::Error("The account service has no address that is safe for passwords");
    throw MakeError("Unreachable", "account_service_unreachable");
}

std::string Text(const Json &json, const char *member)
{
    return std::string(Codecs::ReadString(json.at(member)));
}

// Pairs a code from the service with the key of the game's own text. Several codes may share one
// text, as LookalikeName and UnfitName do.
struct KnownError {
    std::string_view code;
    const char *textKey;
};

/// Error codes for which the game shows its own translated text. The account service's messages exist in one
/// language only.
constexpr KnownError KnownErrors[]{{AccountServiceError::AlreadyVerified, "account_has_email"},
                                   {"EmailTaken", "email_has_account"},
                                   {"InvalidCredentials", "invalid_credentials"},
                                   {"InvalidRequest", "operation_couldnt_be_completed"},
                                   {"LookalikeName", "username_change_failed"},
                                   {"NotSignedIn", "sign_in_again"},
                                   {"ServiceError", "request_couldnt_be_processed_try_again"},
                                   {"TooManyPasswords", "too_many_passwords"},
                                   {"UnfitName", "username_change_failed"},
                                   {"UnfitPassword", "password_length"},
                                   {"UsernameTaken", "that_name_is_taken"}};

AccountServiceError ReadError(const std::string &body)
{
    try {
        const auto json = ParseJson(body);
        const auto code = Text(json, "code");
        const auto *known = std::ranges::find(KnownErrors, code, &KnownError::code);
        // A code that is not in the table keeps the service's own message, so new codes on the
        // server still give the player a text.
        if (known == std::end(KnownErrors))
            return {code, Text(json, "message")};
        // The password limits are passed for every known code, although they matter only to texts
        // that mention a length.
        return {code,
                LocalizationManager::GetLocalizedValue(known->textKey, std::to_string(PasswordLength::Min),
                                                       std::to_string(PasswordLength::Max))};
    } catch (const std::exception &) {
        // Reached if the body is not JSON or lacks the code, or if an unknown code comes without a
        // message.
        return MakeError("BadAnswer", "account_service_bad_answer");
    }
}

/// Parses the body of a successful response. Throws AccountServiceError if it is not a JSON object, for
/// example because a proxy has responded with its own web page.
Json ReadResponse(const std::string &body)
{
    try {
        if (auto json = ParseJson(body); json.is_object())
            return json;
    } catch (const std::exception &) {
        // invalid JSON is reported by the exception below
    }
    throw MakeError("BadAnswer", "account_service_bad_answer");
}

// Takes its parameters by value, because the coroutine continues after the caller's expression has
// ended and references could dangle by then.
Routine<Json> SendRequest(std::string function, JsonObject request, std::string ticket = {})
{
    co_await Clock::Seconds(0); // lets the caller open a loading popup first
    // Evaluated after the wait above, so that even a missing address is reported no earlier than
    // the next frame.
    const auto url = ServiceUrl();
    auto reply = co_await HttpClient::Post(url + "/v1/" + function, WriteJson(request), ticket);
    // Has to come before the status checks, so that a timeout gets its own text instead of a
    // general connection error.
    if (reply.TimedOut)
        throw MakeError("Timeout", "account_service_timeout");
    // Status 0 is treated as no answer at all. For a server on this device the likely cause is
    // that it is not running, so the text says so.
    if (reply.Status == 0)
        throw MakeError("Unreachable",
                        IsOnThisDevice(url) ? "account_service_not_started" : "account_service_unreachable");
    // Only 200 counts as success. A 204 with an empty body, for example, ends up in ReadError and
    // becomes "BadAnswer".
    if (reply.Status != 200)
        throw ReadError(reply.Body);
    co_return ReadResponse(reply.Body);
}

// Accepts an answer only as a whole: a missing member or a wrong type raises an exception, which
// ends in the same "BadAnswer" as an unusable ticket.
BackendLoginResult ReadLoginResult(const Json &json)
{
    try {
        const auto &account = json.at("account");
        BackendLoginResult result{.SessionTicket = Text(json, "sessionTicket"),
                                  .EntityToken = Text(json, "entityToken"),
                                  .NewlyCreated = json.at("newlyCreated").as_bool(),
                                  .Account = {.Username = Text(account, "username"),
                                              .Email = Text(account, "email"),
                                              .CreatedUtc = {}}};
        Codec<DateTime>::Read(account.at("createdUtc"), result.Account.CreatedUtc);
        // A ticket of 117 bytes passes and one of 118 is rejected here, before the game server's
        // encryption would fail on it.
        if (!result.SessionTicket.empty() && result.SessionTicket.size() <= MaxTicketLength)
            return result;
    } catch (const std::exception &) {
        // does not log this exception, because its text may contain the ticket
    }
    throw MakeError("BadAnswer", "account_service_bad_answer");
}

// Returns an empty id if there is no deployment. ServiceUrl then throws, so the request with the
// empty id is not sent.
std::string TitleId()
{
    const auto *deployment = ActiveDeployment();
    return deployment ? deployment->BackendTitleId : "";
}
} // namespace

Routine<BackendLoginResult> AccountService::SignInWithEmail(std::string email, std::string password)
{
    co_return ReadLoginResult(co_await SendRequest("sign-in/email", {{"titleId", TitleId()},
                                                                     {"email", email},
                                                                     {"password", password},
                                                                     {"deviceId", Application::DeviceId()}}));
}

Routine<BackendLoginResult> AccountService::SignInAsGuest(std::string guestId)
{
    // The service creates the account if the id is unknown to it, and the result's NewlyCreated
    // tells the caller which case occurred.
    co_return ReadLoginResult(co_await SendRequest(
        "sign-in/device", {{"titleId", TitleId()}, {"customId", guestId}, {"createAccount", true}}));
}

Routine<> AccountService::Register(std::string username, std::string email, std::string password)
{
    // The content of the answer is not used, but it still has to be a JSON object, or the call
    // fails with "BadAnswer".
    co_await SendRequest("register", {{"titleId", TitleId()},
                                      {"username", username},
                                      {"displayName", username},
                                      {"email", email},
                                      {"password", password}});
}

Routine<> AccountService::SendRecoveryEmail(std::string email)
{
    co_await SendRequest("recover", {{"titleId", TitleId()}, {"email", email}});
}

Routine<> AccountService::AddCredentials(std::string sessionTicket, std::string email, std::string username,
                                         std::string password)
{
    // Sends no title id. The session ticket goes along separately from the JSON body and tells the
    // service which account to convert.
    co_await SendRequest("credentials", {{"email", email}, {"username", username}, {"password", password}},
                         sessionTicket);
}
