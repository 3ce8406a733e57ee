#pragma once

#include "server/WebApi.h"
#include "server/account/SignIn.h"
#include "server/console/Console.h"

/// The console commands that simulate faults, to test how a client handles them. For example, `error Ann
/// InventoryMismatch` sends this error to Ann's client.
class FaultCommands
{
public:
    FaultCommands(Console &console, GameServer &gameServer, WebApi &api, SignIn &signIn);

private:
    std::string SendError(std::istream &arguments);
    std::string SendRawText(std::istream &arguments);
    std::string NotifyOfTester(std::istream &arguments);
    std::string SendSyncRequest(std::istream &arguments);
    std::string EndConnection(std::istream &arguments);
    std::string Ignore(std::istream &arguments);
    std::string SetSilent(std::istream &arguments);
    std::string SetDelay(std::istream &arguments);
    std::string AnnounceUpdate(std::istream &arguments);
    std::string RequireBuild(std::istream &arguments);
    std::string ChangeGameData(std::istream &arguments);

    /// Reads a player's name, and returns the player's session. Throws if the player is offline or a bot.
    GameServer::Session &ReadSession(std::istream &arguments);
    Routine<> LogResponse(GameServer::Session session, std::string username);

    Console &console;
    GameServer &gameServer;
    WebApi &api;
    DateTime updateStart; ///< when the announced server update begins; in the past if none is announced
    Subscription signIns;
    Routines routines;
};
