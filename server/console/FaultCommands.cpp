#include "server/console/FaultCommands.h"

#include "base/Log.h"
#include "engine/GameTime.h"
#include "messages/MessageType.h"
#include "server/NetworkSimulation.h"

using namespace Arguments;

FaultCommands::FaultCommands(Console &console, GameServer &gameServer, WebApi &api, SignIn &signIn)
    : console(console), gameServer(gameServer), api(api)
{
    signIns = signIn.OnSignedIn.Subscribe([this](const Player &player) {
        if (updateStart > GameTime::Now())
            this->gameServer.Notify(
                player, NotifyServerUpdateMessage{.UpdateStartTimeUtcTicks = updateStart.Ticks()});
    });
    const auto add = [&](const char *usage, const char *purpose, auto run) {
        console.Add("Faults", {usage, purpose, std::bind_front(run, this)});
    };
    add("error PLAYER ERROR [KEY]", "sends an error, by its name or number", &FaultCommands::SendError);
    add("raw PLAYER TEXT", "sends the text as it stands", &FaultCommands::SendRawText);
    add("tester PLAYER NAME", "answers him that this one has come onto the list of testers, or off it",
        &FaultCommands::NotifyOfTester);
    add("ask PLAYER", "asks his client whether it is there", &FaultCommands::SendSyncRequest);
    add("end PLAYER removed|shutdown|dropped", "ends his link, with that notice or none",
        &FaultCommands::EndConnection);
    add("ignore MESSAGE on|off", "leaves such requests unanswered", &FaultCommands::Ignore);
    add("silence on|off", "neither answers nor sends anything", &FaultCommands::SetSilent);
    add("delay SECONDS", "lets every message take that long, each way", &FaultCommands::SetDelay);
    add("update SECONDS|cancel", "announces an update to all who play", &FaultCommands::AnnounceUpdate);
    add("build REQUIRED [LATEST]",
        "refuses older builds of the game, and offers those after it the latest one",
        &FaultCommands::RequireBuild);
    add("data VERSION", "gives the game data another version", &FaultCommands::ChangeGameData);
}

std::string FaultCommands::SendError(std::istream &arguments)
{
    const auto &session = ReadSession(arguments);
    const auto error = ReadEnum<ErrorType>(arguments);
    gameServer.Send(session, ErrorMessage{.Error = error, .LocKey = ReadRest(arguments)});
    return "Sent " + EnumName(error);
}

std::string FaultCommands::SendRawText(std::istream &arguments)
{
    const auto &session = ReadSession(arguments);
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
    routines.Start(LogResponse(session, session.Player->Username));
    return "Asked";
}

Routine<> FaultCommands::LogResponse(GameServer::Session session, std::string username)
{
    const bool isResponding = co_await gameServer.IsResponding(session);
    Log::Info(username + (isResponding ? " is there" : " does not answer"));
}

std::string FaultCommands::EndConnection(std::istream &arguments)
{
    using enum GameServer::Notice;
    const auto &session = ReadSession(arguments);
    gameServer.Disconnect(session,
                          ReadChoice<GameServer::Notice>(
                              arguments, {{"removed", Removed}, {"shutdown", Shutdown}, {"dropped", None}}));
    return "Ended";
}

std::string FaultCommands::Ignore(std::istream &arguments)
{
    const auto type = ReadEnum<MessageType>(arguments);
    if (ReadSwitch(arguments))
        gameServer.Unanswered.insert(type);
    else
        gameServer.Unanswered.erase(type);
    return EnumName(type) + (gameServer.Unanswered.contains(type) ? " is ignored" : " is answered");
}

std::string FaultCommands::SetSilent(std::istream &arguments)
{
    gameServer.IsSilent = ReadSwitch(arguments);
    return gameServer.IsSilent ? "The server is silent" : "The server answers";
}

std::string FaultCommands::SetDelay(std::istream &arguments)
{
    NetworkSimulation::Delay = Read<double>(arguments);
    return "The line is " + std::string(NetworkSimulation::Delay > 0 ? "slow" : "quick");
}

std::string FaultCommands::AnnounceUpdate(std::istream &arguments)
{
    std::istringstream word(Read<std::string>(arguments));
    const bool isCancelled = word.str() == "cancel";
    updateStart = isCancelled ? DateTime() : GameTime::Now() + std::chrono::seconds(Read<int>(word));
    const auto notice =
        isCancelled ? ToJson(NotifyCancelServerUpdateMessage())
                    : ToJson(NotifyServerUpdateMessage{.UpdateStartTimeUtcTicks = updateStart.Ticks()});
    for (const auto *player : gameServer.Connected())
        gameServer.SendText(*gameServer.Find(*player), notice);
    return isCancelled ? "The update is cancelled" : "The update is announced";
}

std::string FaultCommands::RequireBuild(std::istream &arguments)
{
    const auto required = Read<double>(arguments), latest = ReadOr(arguments, required);
    ReadEnd(arguments);
    api.RequiredBuildVersion = required;
    api.LatestBuildVersion = latest;
    return "Older builds are refused";
}

std::string FaultCommands::ChangeGameData(std::istream &arguments)
{
    api.SetConfigVersion(Read<int>(arguments));
    return "Clients with other game data are refused";
}

GameServer::Session &FaultCommands::ReadSession(std::istream &arguments)
{
    const auto &player = console.ReadAnyPlayer(arguments);
    auto *session = gameServer.Find(player);
    if (!session)
        throw std::invalid_argument(player.Username + " is not signed in");
    if (!session->Client)
        throw std::invalid_argument(player.Username + " is a companion, and has no client");
    return *session;
}
