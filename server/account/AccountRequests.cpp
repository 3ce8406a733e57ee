#include "server/account/AccountRequests.h"

#include <iostream>

#include "base/Json.h"
#include "base/Utf8.h"
#include "messages/DebugMessages.h"

namespace
{
constexpr size_t MaxDeletionReasonLength = 500; ///< characters; the client does not allow more
}

void AddAccountHandlers(GameServer &gameServer, Players &players)
{
    gameServer.Handle<DisplayNameChangeMessage>([&](auto &session, DisplayNameChangeMessage request) {
        const auto name = request.NewDisplayName = Players::TrimName(request.NewDisplayName);
        // Only guests can change their name. Registered players keep theirs, so that others recognise them.
        request.Success = !session.Player->IsVerified && Players::IsValidName(name) &&
                          !players.IsConfusable(name, session.Player);
        if (request.Success)
            players.Rename(*session.Player, name);
        gameServer.Send(session, request);
    });
    gameServer.Handle<DebugClearDeviceIdsMessage>(
        [](auto &session, const auto &) { session.Player->DeviceIds.clear(); });
    // Removes the device ID with which the guest signed in (`CustomId`). The account now has a password, and
    // can only be opened with it.
    gameServer.Handle<VerifyAccountMessage>(
        [](auto &session, const auto &) { session.Player->CustomId.clear(); });
    gameServer.Handle<RequestAccountDeletionMessage>([](auto &session, const auto &request) {
        auto &reason = session.Player->DeletionRequest;
        auto letters = Utf8::ToCodePoints(request.Message).substr(0, MaxDeletionReasonLength);
        std::ranges::replace_if( // control characters could manipulate the terminal
            letters, [](char32_t letter) { return !Utf8::IsVisible(letter); }, U' ');
        reason = Utf8::FromCodePoints(letters);
        std::cout << session.Player->Username << " wants the account deleted: " << WriteJson(Json(reason))
                  << std::endl;
    });
}
