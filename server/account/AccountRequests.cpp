#include "server/account/AccountRequests.h"

#include <iostream>

#include "base/Json.h"
#include "messages/DebugMessages.h"

namespace
{
bool MayBeCalled(const Player &player, const std::string &name, Players &players)
{
    const auto *owner = players.Find(name);
    return Players::IsFitName(name) && name.find(' ') == name.npos && (!owner || owner == &player);
}
} // namespace

void ServeAccountRequests(GameLink &link, Players &players)
{
    link.Handle<DisplayNameChangeMessage>([&](auto &session, DisplayNameChangeMessage request) {
        request.Success = MayBeCalled(*session.Player, request.NewDisplayName, players);
        if (request.Success)
            players.Rename(*session.Player, request.NewDisplayName);
        link.Send(session, request);
    });
    link.Handle<DebugClearDeviceIdsMessage>(
        [](auto &session, const auto &) { session.Player->DeviceIds.clear(); });
    // The account service has done the work already.
    link.Handle<VerifyAccountMessage>([](auto &, const auto &) {});
    link.Handle<RequestAccountDeletionMessage>([](auto &session, const auto &request) {
        session.Player->DeletionRequest = request.Message;
        std::cout << session.Player->Username
                  << " wants his account deleted: " << WriteJson(Json(request.Message)) << std::endl;
    });
}
