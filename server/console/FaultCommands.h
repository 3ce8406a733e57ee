#pragma once

#include "server/WebApi.h"
#include "server/account/SignIn.h"
#include "server/console/Console.h"

/// The console commands that simulate faults, to see how a client copes, such as `error Ann 33`.
class FaultCommands
{
public:
    FaultCommands(Console &console, GameServer &gameServer, WebApi &api, SignIn &signIn);

private:
    std::string SendError(std::istream &words);
    std::string SendRawText(std::istream &words);
    std::string NotifyOfTester(std::istream &words);
    std::string SendSyncRequest(std::istream &words);
    std::string EndConnection(std::istream &words);
    std::string Ignore(std::istream &words);
    std::string GoSilent(std::istream &words);
    std::string SlowDown(std::istream &words);
    std::string AnnounceUpdate(std::istream &words);
    std::string RequireBuild(std::istream &words);
    std::string ChangeGameData(std::istream &words);

    /// Reads a player's name. Throws if the player has no client.
    GameServer::Session &ReadSession(std::istream &words);
    Routine<> LogResponse(GameServer::Session session, std::string username);

    Console &console;
    GameServer &gameServer;
    WebApi &api;
    DateTime updateStart; ///< in the past if no update is announced
    Subscription signIns;
    Routines routines;
};
