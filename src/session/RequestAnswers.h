#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "messages/NetworkMessage.h"

/// What the game server says to each kind of request. Neither its answers nor its errors name the request:
/// they are told by their kind, and answers by what they repeat.
namespace RequestAnswers
{
enum class Told {
    Asker,
    All,     ///< the answer's `Username` is whoever has asked
    Unasked, ///< the server also says so by itself. Then it differs in what is repeated, if anything is
};

struct Rule {
    MessageType Request;
    std::vector<MessageType> Answers; ///< none: it can only be refused
    std::uint64_t Refusals = 0;       ///< a bit for each error that can mean it
    RequestAnswers::Told Told = Told::Asker;
    std::vector<std::string_view> Repeated = {};
    bool IsQuestion = false; ///< it changes nothing on the server

    bool IsAnswer(MessageType type, const Json &message) const;
    bool Repeats(const Json &answer, const Json &request) const;
    bool IsRefusal(const Json &error) const;
};

/// Null for a request to which the server says nothing, not even no.
const Rule *Find(MessageType request, const Json &message);
/// The server also sends such an error by itself, or beside an answer.
bool MayBeUnasked(const Json &error);
} // namespace RequestAnswers
