#include "server/account/AccountApi.h"

#include <algorithm>

#include "base/Codec.h"
#include "base/Log.h"
#include "base/Random.h"
#include "data/account/PasswordLength.h"
#include "engine/GameTime.h"
#include "server/Players.h"
#include "server/WebApi.h"
#include "server/account/Password.h"
#include "server/account/PasswordChecks.h"
#include "server/account/PasswordLinks.h"

namespace
{
using Status = QHttpServerResponse::StatusCode;

/// Why a call fails; the message is for the player.
struct Failure {
    Status status;
    const char *code;
    std::string message;
};
const Failure InvalidRequest{Status::BadRequest, "InvalidRequest", "Something is missing, or far too long."};
const Failure InvalidCredentials{Status::Unauthorized, "InvalidCredentials", "E-mail or password is wrong."};
const Failure NotSignedIn{Status::Unauthorized, "NotSignedIn", "Please sign in again."};
const Failure EmailsSent{
    Status::TooManyRequests, "EmailsSent",
    "You have been sent several e-mails just now. Please look for them in your mailbox."};
const Failure TooManyGuests{Status::TooManyRequests, "TooManyGuests",
                            "Very many guests have come just now. Please register, or try again later."};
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

constexpr std::string_view GuestName = "Guest"; ///< and digits
constexpr size_t MostBytes = 500;
static_assert(PasswordLength::Most * 4 <= MostBytes, "or nobody could sign in with the longest one");

/// Throws InvalidRequest for a text that is missing, empty or longer than any honest one.
std::string Text(const JsonObject &request, const char *member)
{
    const auto *value = request.if_contains(member);
    if (!value || !value->is_string() || value->get_string().empty() ||
        value->get_string().size() > MostBytes)
        throw InvalidRequest;
    return std::string(Codecs::Text(*value));
}

std::string NewPassword(const JsonObject &request)
{
    auto password = Text(request, "password");
    if (const auto refusal = Password::Refuse(password); !refusal.empty())
        throw Failure{Status::BadRequest, "UnfitPassword", refusal};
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

/// He asks for what he has got already, since the answer was lost on its way. The password comes first, or
/// the time that it takes would tell anybody whose e-mail that is.
bool AsksAgain(const Player &player, const std::string &email, const std::string &password,
               PasswordChecks &checks)
{
    return checks.Matches(password, player) && HasEmail(player, email);
}

/// One that he was given here, and has not chosen.
bool IsGuestName(std::string_view name)
{
    return name.starts_with(GuestName) &&
           name.find_first_not_of("0123456789", GuestName.size()) == std::string_view::npos;
}

std::string NewGuestName(Players &players, Random &random)
{
    std::string name;
    do {
        name = GuestName;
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

void SetCredentials(Player &player, const std::string &email, std::string passwordHash)
{
    player.Email = email;
    player.PasswordHash = std::move(passwordHash);
    player.IsVerified = true;
}

std::string SignInWithEmail(Players &players, const JsonObject &request, PasswordChecks &checks)
{
    const auto password = Text(request, "password");
    const auto device = request.contains("deviceId") ? Text(request, "deviceId") : "";
    auto *player = FindByEmail(players, Text(request, "email"));
    if (!player || !checks.Matches(password, *player, device))
        throw InvalidCredentials;
    player->CustomId.clear(); // he knows his password, and others may sit at his device by now
    return LoginResult(players, *player, false);
}

/// Whoever is new here begins with the tutorial.
Player &Begin(Player &player)
{
    player.Created = GameTime::Now();
    player.TutorialStage = FTUEStage::BeginTutorialStage;
    return player;
}

/// Whoever plays is noted every few seconds.
DateTime LastSignOf(const Player &player)
{
    return std::max(player.Created, player.LastSeen);
}

/// He has done nothing, and been given nothing, but for choosing his mode.
bool HasNothing(const Player &guest)
{
    if (!IsGuestName(guest.Username) || guest.Clan.Guild)
        return false;
    auto blank = NewPlayer(guest.Username);
    blank.TutorialStage = FTUEStage::BeginTutorialStage;
    blank.CustomId = guest.CustomId;
    blank.DeviceIds = guest.DeviceIds;
    blank.Created = guest.Created;
    blank.LastSeen = guest.LastSeen;
    blank.HasPlayed = guest.HasPlayed;
    blank.GameMode = guest.GameMode;
    return WriteRecord(guest, Dialect::Saved) == WriteRecord(blank, Dialect::Saved);
}

/// The one who has been away for longest. Null for none: only the first are looked at, which takes time.
Player *FindWhoHasNothing(std::vector<Player *> guests)
{
    std::ranges::stable_sort(guests, {}, [](const Player *player) { return LastSignOf(*player); });
    guests.resize(std::min<size_t>(guests.size(), 20));
    const auto found = std::ranges::find_if(guests, [](auto *guest) { return HasNothing(*guest); });
    return found == guests.end() ? nullptr : *found;
}

/// Anybody could fill the server with guests. Many look in once, if at all, and never come back: where very
/// many have, the next one takes the place of one who has nothing to lose. Where all have something and there
/// are far more than ever play here, only some are let in each minute.
Player &AddGuest(Players &players, Random &random)
{
    const auto now = GameTime::Now();
    size_t all = 0, newOnes = 0;
    std::vector<Player *> away;
    for (auto &player : players.All()) {
        if (player.CustomId.empty())
            continue;
        ++all;
        newOnes += player.Created > now - std::chrono::minutes(1);
        if (player.TutorialStage == FTUEStage::BeginTutorialStage &&
            LastSignOf(player) < now - std::chrono::seconds(30))
            away.push_back(&player);
    }
    const bool isFull = all >= 5000;
    if (isFull || away.size() >= 1000)
        if (auto *guest = FindWhoHasNothing(std::move(away))) {
            players.ForgetTickets(*guest);
            *guest = NewPlayer(guest->Username);
            return Begin(*guest);
        }
    if (isFull && newOnes >= 10)
        throw TooManyGuests;
    return Begin(players.Add(NewGuestName(players, random)));
}

std::string SignInWithDevice(Players &players, const JsonObject &request, Random &random)
{
    const auto id = Text(request, "customId");
    if (const auto *player = players.FindIf([&](const Player &player) { return player.CustomId == id; }))
        return LoginResult(players, *player, false);
    auto &player = AddGuest(players, random);
    player.CustomId = id;
    return LoginResult(players, player, true);
}

std::string Register(Players &players, const JsonObject &request, PasswordChecks &checks)
{
    const auto username = Players::Tidy(Text(request, "username"));
    if (username.empty())
        throw InvalidRequest;
    const auto email = Text(request, "email");
    const auto password = NewPassword(request);
    if (const auto *owner = players.Find(username)) {
        if (AsksAgain(*owner, email, password, checks))
            return "{}";
        throw UsernameTaken;
    }
    if (!Players::IsFitName(username))
        throw UnfitName;
    if (players.IsMistakable(username))
        throw LookalikeName;
    if (FindByEmail(players, email))
        throw EmailTaken;
    auto hash = checks.Hash(password); // which may be refused
    SetCredentials(Begin(players.Add(username)), email, std::move(hash));
    return "{}";
}

std::string Recover(Players &players, const JsonObject &request, PasswordLinks &links)
{
    auto *player = FindByEmail(players, Text(request, "email"));
    if (!player)
        throw UnknownAccount;
    if (!links.Send(*player))
        throw EmailsSent;
    return "{}";
}

std::string AddCredentials(Players &players, const JsonObject &request, const std::string &ticket,
                           PasswordChecks &checks)
{
    auto *player = players.FindByTicket(ticket);
    if (!player)
        throw NotSignedIn;
    const auto email = Text(request, "email");
    const auto password = NewPassword(request);
    if (!player->Email.empty()) {
        if (AsksAgain(*player, email, password, checks))
            return "{}";
        throw AlreadyVerified;
    }
    if (players.Find(Text(request, "username")) != player)
        throw UsernameTaken; // the account keeps the name that it plays under
    if (FindByEmail(players, email))
        throw EmailTaken;
    SetCredentials(*player, email, checks.Hash(password));
    return "{}";
}

QHttpServerResponse Answer(const std::string &json, Status status = Status::Ok)
{
    return {QByteArray("application/json"), QByteArray::fromStdString(json), status};
}

QHttpServerResponse Refuse(const Failure &failure)
{
    return Answer(WriteJson({{"code", failure.code}, {"message", failure.message}}), failure.status);
}

template<class Work>
QHttpServerResponse Guard(const QHttpServerRequest &request, Work work)
{
    try {
        const auto json = ParseJson(request.body().toStdString());
        return json.is_object() ? Answer(work(json.get_object())) : Refuse(InvalidRequest);
    } catch (const Failure &failure) {
        return Refuse(failure);
    } catch (const PasswordChecks::TooMany &reason) {
        return Refuse({Status::TooManyRequests, "TooManyPasswords", reason.what()});
    } catch (const JsonError &) {
        return Refuse(InvalidRequest);
    } catch (...) {
        Log::Error(std::current_exception());
        return Refuse(ServiceError);
    }
}
} // namespace

void ServeAccounts(WebApi &api, Players &players, Random &random)
{
    const auto serve = [&](const std::string &call, auto answer) {
        api.AddPost("/Account/v1/" + call, [&players, answer](const QHttpServerRequest &request) {
            return Guard(request, [&](const JsonObject &json) { return answer(players, json); });
        });
    };
    // Each counts by itself: who tries to register a name that is taken must keep nobody from signing in.
    const auto serveWithPassword = [&](const std::string &call, auto answer) {
        serve(call,
              [checks = std::make_shared<PasswordChecks>(), answer](
                  Players &players, const JsonObject &request) { return answer(players, request, *checks); });
    };
    serveWithPassword("sign-in/email", SignInWithEmail);
    serve("sign-in/device", [&random](Players &players, const JsonObject &request) {
        return SignInWithDevice(players, request, random);
    });
    serveWithPassword("register", Register);
    serve("recover",
          [links = std::make_shared<PasswordLinks>(players, api)](
              Players &players, const JsonObject &request) { return Recover(players, request, *links); });
    api.AddPost("/Account/v1/credentials",
                [&players, checks = std::make_shared<PasswordChecks>()](const QHttpServerRequest &request) {
                    const auto ticket = request.value("Authorization").mid(QByteArrayView("Bearer ").size());
                    return Guard(request, [&](const JsonObject &json) {
                        return AddCredentials(players, json, ticket.toStdString(), *checks);
                    });
                });
}
