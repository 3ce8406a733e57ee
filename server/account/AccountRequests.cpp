#include "server/account/AccountRequests.h"

#include <iostream>

#include "base/Json.h"
#include "base/Utf8.h"
#include "messages/DebugMessages.h"

namespace
{
constexpr size_t LongestReason = 500; ///< that the game lets anybody type
}

void AddAccountHandlers(GameServer &gameServer, Players &players)
{
    gameServer.Handle<DisplayNameChangeMessage>([&](auto &session, DisplayNameChangeMessage request) {
        const auto name = request.NewDisplayName = Players::TrimName(request.NewDisplayName);
        // Only a guest chooses another name: those with whom he plays already would not know him again.
        request.Success = !session.Player->IsVerified && Players::IsValidName(name) &&
                          !players.IsConfusable(name, session.Player);
        if (request.Success)
            players.Rename(*session.Player, name);
        gameServer.Send(session, request);
    });
    gameServer.Handle<DebugClearDeviceIdsMessage>(
        [](auto &session, const auto &) { session.Player->DeviceIds.clear(); });
    // He knows of his password now, and others may sit at his device by now: it alone opens the account no
    // more.
    gameServer.Handle<VerifyAccountMessage>(
        [](auto &session, const auto &) { session.Player->CustomId.clear(); });
    gameServer.Handle<RequestAccountDeletionMessage>([](auto &session, const auto &request) {
        auto &reason = session.Player->DeletionRequest;
        auto letters = Utf8::ToCodePoints(request.Message).substr(0, LongestReason);
        std::ranges::replace_if( // the owner's terminal would obey some of them
            letters, [](char32_t letter) { return !Utf8::IsVisible(letter); }, U' ');
        reason = Utf8::FromCodePoints(letters);
        std::cout << session.Player->Username << " wants his account deleted: " << WriteJson(Json(reason))
                  << std::endl;
    });
}
