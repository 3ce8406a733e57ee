#pragma once

#include <string_view>
#include <vector>

#include "messages/NetworkMessage.h"

/// What the game server says to each kind of request. Its answers do not name the request: they are told by
/// their kind, and by what they repeat.
namespace RequestAnswers
{
enum Trait : unsigned {
    Plain = 0,
    ToAll = 1,        ///< others hear the answer, too: it names whoever has asked
    Unasked = 2,      ///< the server also says so by itself
    NeverRefused = 4, ///< not even with an error
    /// The player may wear something else then, and the request does not name it: a task or a fight may come
    /// with a loadout of its own, an upgraded pet goes where the old one was, and a cape is traded in for the
    /// next.
    MovesGear = 8,
};

struct Rule {
    MessageType Request;
    std::vector<MessageType> Answers = {}; ///< none: it can only be refused
    unsigned Traits = Plain;               ///< joined by `|`
    std::vector<std::string_view> Repeated = {};

    bool Is(Trait trait) const { return Traits & trait; }
    bool IsAnswer(MessageType type, const Json &message) const;
    /// Whether the server could also have said so unasked. It begins a fight so for a whole group, or after a
    /// quest, when nobody is about to begin the same.
    bool MayBeNews(const Json &answer) const;
    bool Repeats(const Json &answer, const Json &request) const;
};

/// Null for a request to which the server says nothing, and nobody asks whether it has read it.
const Rule *Find(MessageType request, const Json &message);
/// Whether the kind has a row at all.
bool Know(MessageType request);
} // namespace RequestAnswers
