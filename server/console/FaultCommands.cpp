/*
 * Registers console commands that make the server misbehave on purpose or send unusual messages.
 * Some commands act on one client, whose session `ReadSession` finds from the player's name.
 * Others change switches in the game server, the web API or the network simulation, which stay in
 * force until another command changes them. An announced update is remembered in `updateStart`,
 * which links the `update` command with the sign-in handler.
 */
#include "server/console/FaultCommands.h"

#include "base/Log.h"
#include "engine/GameTime.h"
#include "messages/MessageType.h"
#include "server/NetworkSimulation.h"

using namespace Arguments;

FaultCommands::FaultCommands(Console &console, GameServer &gameServer, WebApi &api, SignIn &signIn)
    : console(console), gameServer(gameServer), api(api)
{
    // Players who sign in during the countdown missed the announcement, so they get it here. Once
    // the start time has passed, or after a cancellation, the comparison fails and nothing is
    // sent.
    signIns = signIn.OnSignedIn.Subscribe([this](const Player &player) {
        if (updateStart > GameTime::Now())
            this->gameServer.Notify(
                player, NotifyServerUpdateMessage{.UpdateStartTimeUtcTicks = updateStart.Ticks()});
    });
    const auto add = [&](const char *usage, const char *purpose, auto run) {
        // `std::bind_front` fixes the method and this object, leaving the stream as the only open
        // argument. The console keeps the result, so this object has to live as long as its
        // commands can be run.
        console.Add("Faults", {usage, purpose, std::bind_front(run, this)});
    };
    add("error PLAYER ERROR [KEY]", "sends an error, given by its name or number", &FaultCommands::SendError);
    add("raw PLAYER TEXT", "sends the text unchanged, even if it is not a valid message",
        &FaultCommands::SendRawText);
    add("tester PLAYER NAME",
        "notifies the player that NAME was added to the list of testers, or removed from it",
        &FaultCommands::NotifyOfTester);
    add("ask PLAYER", "checks whether the player's client responds", &FaultCommands::SendSyncRequest);
    add("end PLAYER removed|shutdown|dropped",
        "disconnects the player, with this reason or, for dropped, without one",
        &FaultCommands::EndConnection);
    add("ignore MESSAGE on|off", "ignores all requests of this type", &FaultCommands::Ignore);
    add("silence on|off", "neither handles requests nor sends messages, but keeps the connections open",
        &FaultCommands::SetSilent);
    add("delay SECONDS", "delays every message by this time, in both directions", &FaultCommands::SetDelay);
    add("update SECONDS|cancel", "announces a server update to all players", &FaultCommands::AnnounceUpdate);
    add("build REQUIRED [LATEST]",
        "rejects versions of the game below REQUIRED, and offers an update to those below LATEST",
        &FaultCommands::RequireBuild);
    add("data VERSION", "changes the version of the game data, so that clients load it again",
        &FaultCommands::ChangeGameData);
}

std::string FaultCommands::SendError(std::istream &arguments)
{
    const auto &session = ReadSession(arguments);
    // Read in a statement of its own, before the rest of the line is taken as the key. The key is
    // empty if it is omitted.
    const auto error = ReadEnum<ErrorType>(arguments);
    gameServer.Send(session, ErrorMessage{.Error = error, .LocKey = ReadRest(arguments)});
    return "Sent " + EnumName(error);
}

std::string FaultCommands::SendRawText(std::istream &arguments)
{
    const auto &session = ReadSession(arguments);
    // Spaces inside the text are kept, but those in front of it are skipped.
    gameServer.SendText(session, ReadRest(arguments));
    return "Sent";
}

std::string FaultCommands::NotifyOfTester(std::istream &arguments)
{
    const auto &session = ReadSession(arguments);
    gameServer.Send(session, AddOrRemovePlayerFromWhiteListMessage{.Username = ReadRest(arguments)});
    return "Sent";
}

std::string FaultCommands::SendSyncRequest(std::istream &arguments)
{
    const auto &session = ReadSession(arguments);
    // The command returns at once, and the outcome appears in the log later. The routine gets its
    // own copies of the session and the name, because it continues after this method has ended.
    routines.Start(LogResponse(session, session.Player->Username));
    return "Sent";
}

Routine<> FaultCommands::LogResponse(GameServer::Session session, std::string username)
{
    const bool isResponding = co_await gameServer.IsResponding(session);
    Log::Info(username + (isResponding ? " is responding" : " is not responding"));
}

std::string FaultCommands::EndConnection(std::istream &arguments)
{
    using enum GameServer::Notice;
    const auto &session = ReadSession(arguments);
    // The reason is read before `Disconnect` is called, so a misspelt one prints the usage and
    // leaves the player connected.
    gameServer.Disconnect(session,
                          ReadChoice<GameServer::Notice>(
                              arguments, {{"removed", Removed}, {"shutdown", Shutdown}, {"dropped", None}}));
    return "Disconnected";
}

std::string FaultCommands::Ignore(std::istream &arguments)
{
    const auto type = ReadEnum<MessageType>(arguments);
    // Ignoring a type twice, or handling one that was not ignored, changes nothing. The answer
    // below is taken from the set itself.
    if (ReadSwitch(arguments))
        gameServer.IgnoredRequests.insert(type);
    else
        gameServer.IgnoredRequests.erase(type);
    return EnumName(type) + (gameServer.IgnoredRequests.contains(type) ? " is ignored" : " is handled");
}

std::string FaultCommands::SetSilent(std::istream &arguments)
{
    // If the word is neither `on` nor `off`, the exception comes before the assignment and the old
    // state remains.
    gameServer.IsSilent = ReadSwitch(arguments);
    return gameServer.IsSilent ? "The server is silent" : "The server responds";
}

std::string FaultCommands::SetDelay(std::istream &arguments)
{
    // Zero switches the delay off. The value is shared by the whole server and not tied to a
    // player.
    NetworkSimulation::Delay = Read<double>(arguments);
    return NetworkSimulation::Delay > 0 ? "Messages are delayed" : "Messages are not delayed";
}

std::string FaultCommands::AnnounceUpdate(std::istream &arguments)
{
    // The word is wrapped in a stream of its own so that it can be compared with `cancel` and
    // otherwise parsed as a number. `update 90` sets the start 90 seconds from now, while `update
    // 5m` throws because of the letter left after the 5.
    std::istringstream word(Read<std::string>(arguments));
    const bool isCancelled = word.str() == "cancel";
    // Cancelling resets the time to the default, so the sign-in handler stops announcing the
    // update.
    updateStart = isCancelled ? DateTime() : GameTime::Now() + std::chrono::seconds(Read<int>(word));
    // The two notices have different types, so both are converted to JSON to give the conditional
    // one result type. The text is then reused for all players.
    const auto notice =
        isCancelled ? ToJson(NotifyCancelServerUpdateMessage())
                    : ToJson(NotifyServerUpdateMessage{.UpdateStartTimeUtcTicks = updateStart.Ticks()});
    for (const auto *player : gameServer.SignedInExceptBots())
        gameServer.SendText(*gameServer.Find(*player), notice);
    return isCancelled ? "The update is cancelled" : "The update is announced";
}

std::string FaultCommands::RequireBuild(std::istream &arguments)
{
    // The variables are initialized from left to right, so `required` is known when it serves as
    // the default: `build 2` sets both versions to 2, and `build 2 3` sets 2 and 3.
    const auto required = Read<double>(arguments), latest = ReadOr(arguments, required);
    // Comes before the assignments so that a line with a surplus word changes neither version.
    ReadEnd(arguments);
    api.RequiredBuildVersion = required;
    api.LatestBuildVersion = latest;
    return "Older versions are rejected";
}

std::string FaultCommands::ChangeGameData(std::istream &arguments)
{
    api.SetConfigVersion(Read<int>(arguments));
    return "Clients with other game data are rejected";
}

GameServer::Session &FaultCommands::ReadSession(std::istream &arguments)
{
    // `ReadAnyPlayer` also accepts players who are still choosing a game mode, so these commands
    // can reach a client at that stage.
    const auto &player = console.ReadAnyPlayer(arguments);
    auto *session = gameServer.Find(player);
    if (!session)
        throw std::invalid_argument(player.Username + " is not signed in");
    // A bot has a session but no client, so this needs its own check after the one for being
    // signed in.
    if (!session->Client)
        throw std::invalid_argument(player.Username + " is a bot, and has no client");
    return *session;
}
