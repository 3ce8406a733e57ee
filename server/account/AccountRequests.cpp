#include "server/account/AccountRequests.h"

#include <algorithm>
#include <iostream>

#include "base/Json.h"
#include "messages/DebugMessages.h"

namespace
{
constexpr int LongestName = 20;

bool MayBeCalled(const Player &player, const std::string &name, Players &players)
{
    const auto letters = QString::fromStdString(name).toUcs4();
    const auto *owner = players.Find(name);
    return !letters.empty() && letters.size() <= LongestName && (!owner || owner == &player) &&
           std::ranges::none_of(
               letters, [](char32_t letter) { return QChar::isSpace(letter) || !QChar::isPrint(letter); });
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
