#include "server/account/AccountApi.h"

#include "base/Codec.h"
#include "base/Log.h"
#include "base/Random.h"
#include "data/account/PasswordLength.h"
#include "engine/GameTime.h"
#include "server/Players.h"
#include "server/WebApi.h"
#include "server/account/Password.h"
#include "server/account/PasswordChecks.h"
#include "server/account/PasswordReset.h"

namespace
{
using Status = QHttpServerResponse::StatusCode;

/// An error response. The message is shown to the player.
struct Failure {
    Status status;
    const char *code;
    std::string message;
};
const Failure InvalidRequest{Status::BadRequest, "InvalidRequest", "Something is missing, or far too long."};
const Failure InvalidCredentials{Status::Unauthorized, "InvalidCredentials", "E-mail or password is wrong."};
const Failure NotSignedIn{Status::Unauthorized, "NotSignedIn", "Please sign in again."};
const Failure UnknownAccount{Status::NotFound, "UnknownAccount", "Nobody has this e-mail."};
const Failure UnfitName{Status::BadRequest, "UnfitName",
                        "This name is too long, or others could misread it."};
const Failure LookalikeName{Status::Conflict, "LookalikeName", "This name looks like another player's."};
const Failure UsernameTaken{Status::Conflict, "UsernameTaken", "This name is taken."};
const Failure EmailTaken{Status::Conflict, "EmailTaken", "This e-mail has an account already."};
const Failure AlreadyVerified{
    Status::Conflict, "AlreadyVerified",
    "This account has an e-mail already. Its password is the one that you chose first."};
const Failure ServiceError{Status::InternalServerError, "ServiceError", "Something went wrong."};

constexpr size_t MaxTextBytes = 500;
static_assert(PasswordLength::Max * 4 <= MaxTextBytes, "or nobody could sign in with the longest one");

/// Returns the text of a JSON member. Throws InvalidRequest if it is missing, empty or too long.
std::string GetText(const JsonObject &request, const char *member)
{
    const auto *value = request.if_contains(member);
    if (!value || !value->is_string() || value->get_string().empty() ||
        value->get_string().size() > MaxTextBytes)
        throw InvalidRequest;
    return std::string(Codecs::ReadString(*value));
}

std::string NewPassword(const JsonObject &request)
{
    auto password = GetText(request, "password");
    if (const auto error = Password::FindProblem(password); !error.empty())
        throw Failure{Status::BadRequest, "UnfitPassword", error};
    return password;
}

bool HasEmail(const Player &player, const std::string &email)
{
    return QString::fromStdString(player.Email).compare(QString::fromStdString(email), Qt::CaseInsensitive) ==
           0;
}

Player *FindByEmail(Players &players, const std::string &email)
{
    return players.FindIf([&](const Player &player) { return HasEmail(player, email); });
}

/// Returns whether the client repeats a request that has already succeeded: the account has this e-mail and
/// password. Always checks the password, which is slow, so that the response time does not reveal whether the
/// e-mail is right.
bool IsRepeatedRequest(const Player &player, const std::string &email, const std::string &password,
                       PasswordChecks &checks)
{
    return checks.Matches(password, player) && HasEmail(player, email);
}

std::string NewGuestName(Players &players, Random &random)
{
    std::string name;
    do {
        name = "Guest";
        for (int i = 0; i < 10; ++i)
            name += std::to_string(random.Next(1, 10));
    } while (players.Find(name));
    return name;
}

std::string LoginResult(Players &players, const Player &player, bool newlyCreated)
{
    return WriteJson(
        {{"sessionTicket", players.IssueTicket(player)},
         {"entityToken", player.Username},
         {"newlyCreated", newlyCreated},
         {"account",
          {{"username", player.Username}, {"email", player.Email}, {"createdUtc", player.Created.ToIso()}}}});
}

void SetCredentials(Player &player, const std::string &email, const std::string &password)
{
    player.Email = email;
    player.PasswordHash = Password::Hash(password);
    player.IsVerified = true;
}

std::string SignInWithEmail(Players &players, const JsonObject &request, PasswordChecks &checks)
{
    const auto password = GetText(request, "password");
    auto *player = FindByEmail(players, GetText(request, "email"));
    if (!player || !checks.Matches(password, *player))
        throw InvalidCredentials;
    player->CustomId.clear(); // from now on the account can only be opened with its password
    return LoginResult(players, *player, false);
}

/// Lets a new player start with the tutorial.
Player &StartTutorial(Player &player)
{
    player.Created = GameTime::Now();
    player.TutorialStage = FTUEStage::BeginTutorialStage;
    return player;
}

std::string SignInAsGuest(Players &players, const JsonObject &request, Random &random)
{
    const auto id = GetText(request, "customId");
    if (const auto *player = players.FindIf([&](const Player &player) { return player.CustomId == id; }))
        return LoginResult(players, *player, false);
    auto &player = StartTutorial(players.Add(NewGuestName(players, random)));
    player.CustomId = id;
    return LoginResult(players, player, true);
}

std::string Register(Players &players, const JsonObject &request, PasswordChecks &checks)
{
    const auto username = Players::TrimName(GetText(request, "username"));
    if (username.empty())
        throw InvalidRequest;
    const auto email = GetText(request, "email");
    const auto password = NewPassword(request);
    if (const auto *owner = players.Find(username)) {
        if (IsRepeatedRequest(*owner, email, password, checks))
            return "{}";
        throw UsernameTaken;
    }
    if (!Players::IsValidName(username))
        throw UnfitName;
    if (players.IsConfusable(username))
        throw LookalikeName;
    if (FindByEmail(players, email))
        throw EmailTaken;
    SetCredentials(StartTutorial(players.Add(username)), email, password);
    return "{}";
}

std::string Recover(Players &players, const JsonObject &request, PasswordReset &links)
{
    auto *player = FindByEmail(players, GetText(request, "email"));
    if (!player)
        throw UnknownAccount;
    links.Send(*player);
    return "{}";
}

std::string AddCredentials(Players &players, const JsonObject &request, const std::string &ticket,
                           PasswordChecks &checks)
{
    auto *player = players.FindByTicket(ticket);
    if (!player)
        throw NotSignedIn;
    const auto email = GetText(request, "email");
    const auto password = NewPassword(request);
    if (!player->Email.empty()) {
        if (IsRepeatedRequest(*player, email, password, checks))
            return "{}";
        throw AlreadyVerified;
    }
    if (players.Find(GetText(request, "username")) != player)
        throw UsernameTaken; // the account keeps its current username
    if (FindByEmail(players, email))
        throw EmailTaken;
    SetCredentials(*player, email, password);
    return "{}";
}

QHttpServerResponse Response(const std::string &json, Status status = Status::Ok)
{
    return {QByteArray("application/json"), QByteArray::fromStdString(json), status};
}

QHttpServerResponse ErrorResponse(const Failure &failure)
{
    return Response(WriteJson({{"code", failure.code}, {"message", failure.message}}), failure.status);
}

template<class RequestHandler>
QHttpServerResponse Respond(const QHttpServerRequest &request, RequestHandler handler)
{
    try {
        const auto json = ParseJson(request.body().toStdString());
        return json.is_object() ? Response(handler(json.get_object())) : ErrorResponse(InvalidRequest);
    } catch (const Failure &failure) {
        return ErrorResponse(failure);
    } catch (const PasswordChecks::TooManyAttempts &reason) {
        return ErrorResponse({Status::TooManyRequests, "TooManyPasswords", reason.what()});
    } catch (const JsonError &) {
        return ErrorResponse(InvalidRequest);
    } catch (...) {
        Log::Error(std::current_exception());
        return ErrorResponse(ServiceError);
    }
}
} // namespace

void AddAccountService(WebApi &api, Players &players, Random &random)
{
    const auto serve = [&](const std::string &route, auto handler) {
        api.AddPost("/Account/v1/" + route, [&players, handler](const QHttpServerRequest &request) {
            return Respond(request, [&](const JsonObject &json) { return handler(players, json); });
        });
    };
    // Counts wrong passwords separately for each route, so that attempts to register a taken name do not lock
    // its owner out.
    const auto serveWithPassword = [&](const std::string &route, auto handler) {
        serve(route, [checks = std::make_shared<PasswordChecks>(), handler](Players &players,
                                                                            const JsonObject &request) {
            return handler(players, request, *checks);
        });
    };
    serveWithPassword("sign-in/email", SignInWithEmail);
    serve("sign-in/device", [&random](Players &players, const JsonObject &request) {
        return SignInAsGuest(players, request, random);
    });
    serveWithPassword("register", Register);
    serve("recover",
          [links = std::make_shared<PasswordReset>(players, api)](
              Players &players, const JsonObject &request) { return Recover(players, request, *links); });
    api.AddPost("/Account/v1/credentials",
                [&players, checks = std::make_shared<PasswordChecks>()](const QHttpServerRequest &request) {
                    const auto ticket = request.value("Authorization").mid(QByteArrayView("Bearer ").size());
                    return Respond(request, [&](const JsonObject &json) {
                        return AddCredentials(players, json, ticket.toStdString(), *checks);
                    });
                });
}
