#pragma once

#include <string_view>
#include <vector>

#include "messages/NetworkMessage.h"

/// Describes how the game server responds to the requests that `Requests` tracks. Responses have no request
/// id. So they are matched by their message type, and by JSON members that have the same value in the request
/// and its response.
namespace ExpectedResponses
{
/// Special cases of how the server responds to a request. `NoSpecialCase` means that there are none.
enum SpecialCase : unsigned {
    NoSpecialCase = 0,
    /// The response is also sent to other players, and contains the name of the player who sent the request.
    AlsoSentToOthers = 1,
    /// The server also sends the response without a request, or after a request that is not listed here.
    AlsoUnsolicited = 2,
    /// The request may change the player's equipment without naming the items. For example, a task or fight
    /// can equip a loadout, and an upgraded pet replaces the old one.
    AffectsEquipment = 4,
};

struct Rule {
    MessageType Request;
    std::vector<MessageType> Responses = {}; ///< empty if the server responds only to report an error
    unsigned SpecialCases = NoSpecialCase;   ///< special cases: a combination of `SpecialCase` flags
    /// The JSON members that have the same value in the request and in its response.
    std::vector<std::string_view> MatchingMembers = {};

    bool Is(SpecialCase trait) const { return SpecialCases & trait; }
    bool IsResponse(MessageType type, const Json &message) const;
    bool RepeatsRequest(const Json &response, const Json &request) const;
};

/// Returns `nullptr` if requests of this type are not tracked.
const Rule *Find(MessageType request);
} // namespace ExpectedResponses
