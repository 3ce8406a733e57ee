#include "server/account/AdBoosts.h"

#include <cmath>

#include "base/Record.h"
#include "data/account/AdBoostLimits.h"
#include "engine/Clock.h"
#include "engine/GameTime.h"

TOLERANT_RECORD(AdBoost, Claims, LastClaim, SecondsLeft, IsPaused)

namespace
{
/// The server ends a boost this much earlier than the client's own countdown, and notifies the client. The
/// boost thus ends on both sides at nearly the same time.
constexpr double SecondsBeforeClient = 0.25;
/// How often the remaining time of a running boost is stored, in case the server is killed.
constexpr double SecondsBetweenUpdates = 10;

int GetSecondsLeft(const AdBoost &boost)
{
    return int(std::ceil(boost.SecondsLeft));
}

void UpdateTimeLeft(AdBoost &boost)
{
    if (!boost.LastUpdate)
        return;
    boost.SecondsLeft = std::max(0.0, boost.SecondsLeft - (Clock::Now() - *boost.LastUpdate));
    boost.LastUpdate = Clock::Now();
}
} // namespace

int AdBoost::ClaimsToday() const
{
    return LastClaim.Date() == GameTime::Now().Date() ? Claims : 0;
}

AdBoosts::AdBoosts(GameServer &gameServer, SignIn &signIn, Console &console)
    : gameServer(gameServer), console(console)
{
    gameServer.Handle<AdWatchedMessage>([this](auto &session, const auto &) { Claim(session); });
    gameServer.Handle<PauseAdBoostToggleMessage>(
        [this](auto &session, const auto &) { TogglePause(session); });
    subscriptions.Subscribe(signIn.OnSigningIn, std::bind_front(&AdBoosts::Describe, this));
    subscriptions.Subscribe(signIn.OnSignedIn, std::bind_front(&AdBoosts::Run, this));
    subscriptions.Subscribe(gameServer.OnSignedOut, std::bind_front(&AdBoosts::Stop, this));
    console.Add("Account", {"boost PLAYER [SECONDS]",
                            "gives the player an experience boost, which does not count as a claim",
                            std::bind_front(&AdBoosts::GrantFromConsole, this)});
    console.Add("Account", {"boost-rest PLAYER MINUTES",
                            "prevents the player from resuming a paused boost for this time",
                            std::bind_front(&AdBoosts::BlockResuming, this)});
}

AdBoosts::~AdBoosts()
{
    while (!running.empty())
        Stop(*running.begin()->first);
}

void AdBoosts::Claim(GameServer::Session &session)
{
    auto &boost = session.Player->AdBoost;
    UpdateTimeLeft(boost);
    if (AdBoostLimits::DailyLimitReached(boost.ClaimsToday()) ||
        AdBoostLimits::SecondsUntilNextClaim(boost.SecondsLeft) > 0)
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    Grant(*session.Player, AdBoostLimits::SecondsPerClaim(), true);
}

void AdBoosts::TogglePause(GameServer::Session &session)
{
    auto &player = *session.Player;
    if (player.AdBoost.SecondsLeft <= 0)
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    const std::chrono::duration<float, std::ratio<60>> remainingTime =
        resumableFrom[&player] - GameTime::Now();
    if (player.AdBoost.IsPaused && remainingTime.count() > 0)
        return gameServer.Send(
            session, DailyExperienceResumeFailedMessage{.RemainingTimeMinutes = remainingTime.count()});
    Stop(player);
    player.AdBoost.IsPaused = !player.AdBoost.IsPaused;
    gameServer.Send(session, PauseAdBoostToggleMessage());
    Run(player);
}

std::string AdBoosts::GrantFromConsole(std::istream &arguments)
{
    auto &player = console.ReadPlayer(arguments);
    const int seconds = Arguments::ReadOr(arguments, AdBoostLimits::SecondsPerClaim());
    Arguments::ReadEnd(arguments);
    if (seconds <= 0)
        throw Arguments::Invalid();
    Grant(player, seconds, false);
    return player.Username + " has " + std::to_string(GetSecondsLeft(player.AdBoost)) + " seconds of boost";
}

std::string AdBoosts::BlockResuming(std::istream &arguments)
{
    auto &player = console.ReadPlayer(arguments);
    resumableFrom[&player] = GameTime::Now() + std::chrono::minutes(Arguments::Read<int>(arguments));
    Arguments::ReadEnd(arguments);
    return player.Username + "'s boost cannot be resumed for this time if it is paused";
}

void AdBoosts::Grant(Player &player, int seconds, bool isClaimed)
{
    Stop(player);
    auto &boost = player.AdBoost;
    boost.Claims = boost.ClaimsToday() + int(isClaimed);
    boost.LastClaim = GameTime::Now();
    boost.SecondsLeft = std::min<double>(AdBoostLimits::MaxSeconds, boost.SecondsLeft + seconds);
    gameServer.Notify(player, AdBoostReceivedMessage{.StartTimeTicks = boost.LastClaim.Ticks(),
                                                     .BoostedSeconds = GetSecondsLeft(boost),
                                                     .BoostsClaimed = std::uint8_t(boost.Claims)});
    Run(player);
}

void AdBoosts::Describe(Player &player, LoginDataMessage &snapshot)
{
    Stop(player); // the boost is running if the player gets another snapshot during a session
    const auto &boost = player.AdBoost;
    snapshot.AdsWatchedToday = std::uint8_t(boost.ClaimsToday());
    snapshot.LastAdWatchedTimestampTicks = boost.LastClaim.Ticks();
    snapshot.AdBoostedSeconds = GetSecondsLeft(boost);
    snapshot.AdBoostPaused = boost.IsPaused;
}

void AdBoosts::Run(Player &player)
{
    if (player.AdBoost.IsPaused || player.AdBoost.SecondsLeft <= 0 || !gameServer.Find(player))
        return;
    player.AdBoost.LastUpdate = Clock::Now();
    running[&player].Start(CountDown(player));
}

void AdBoosts::Stop(Player &player)
{
    UpdateTimeLeft(player.AdBoost);
    player.AdBoost.LastUpdate.reset();
    running.erase(&player);
}

Routine<> AdBoosts::CountDown(Player &player)
{
    auto &boost = player.AdBoost;
    while (boost.SecondsLeft > SecondsBetweenUpdates) {
        co_await Clock::Seconds(SecondsBetweenUpdates - SecondsBeforeClient);
        UpdateTimeLeft(boost);
    }
    co_await Clock::Seconds(boost.SecondsLeft - SecondsBeforeClient);
    boost.SecondsLeft = 0;
    boost.LastUpdate.reset();
    gameServer.Notify(player, AdBoostEndedMessage());
}
