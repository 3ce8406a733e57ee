#include "server/account/AccountRequests.h"

#include <iostream>

#include "base/Json.h"
#include "messages/DebugMessages.h"

void ServeAccountRequests(GameLink &link, Players &players)
{
    link.Handle<DisplayNameChangeMessage>([&](auto &session, DisplayNameChangeMessage request) {
        const auto name = request.NewDisplayName = Players::Tidy(request.NewDisplayName);
        // Only a guest chooses another name: those with whom he plays already would not know him again.
        request.Success = !session.Player->IsVerified && Players::IsFitName(name) &&
                          !players.IsMistakable(name, session.Player);
        if (request.Success)
            players.Rename(*session.Player, name);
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
