#pragma once

#include <string_view>
#include <vector>

#include "messages/NetworkMessage.h"

/// How the game server answers the requests that `Requests` keeps. An answer does not name its request: it is
/// recognised by its kind, and by what it repeats.
namespace ExpectedResponses
{
enum Trait : unsigned {
    Plain = 0,
    Broadcast = 1,   ///< others get the answer, too: it names the player who has asked
    Unsolicited = 2, ///< the server also sends the answer unasked, or to a request that is not kept
    /// The request may change the player's gear without naming it: a task or a fight may equip a loadout, an
    /// upgraded pet replaces the old one, and a cape is traded in for the next.
    AffectsGear = 4,
};

struct Rule {
    MessageType Request;
    std::vector<MessageType> Answers = {}; ///< none when the request can only be refused
    unsigned Traits = Plain;               ///< joined by `|`
    std::vector<std::string_view> Repeated = {};

    bool Is(Trait trait) const { return Traits & trait; }
    bool IsAnswer(MessageType type, const Json &message) const;
    bool Repeats(const Json &answer, const Json &request) const;
};

/// Null for a kind that is not kept.
const Rule *Find(MessageType request);
} // namespace ExpectedResponses
