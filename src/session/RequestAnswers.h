#pragma once

#include <string_view>
#include <vector>

#include "messages/NetworkMessage.h"

/// What the game server says to each kind of request. Its answers name no request: they are told by their
/// kind and by what they repeat.
namespace RequestAnswers
{
struct Rule {
    std::vector<MessageType> Types;              ///< none: it can only be refused
    std::vector<std::string_view> Repeated = {}; ///< members that tell it from another of its kind
    bool IsExact = false; ///< the server also says such things unasked, and then they differ there
};

/// Null for a request to which the server says nothing, not even no.
const Rule *Find(MessageType request, const Json &message);
bool Answers(MessageType type, const Json &message, const Rule &rule);
bool Repeats(const Json &message, const Rule &rule, const Json &request);
bool Refuses(MessageType type, const Json &message, MessageType request);
} // namespace RequestAnswers
