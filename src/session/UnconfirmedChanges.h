#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "session/Requests.h"

/// Knows which values of the player's settings the server still uses. The client applies a change
/// immediately, but the server only when it handles the request.
template<class Key, class Value>
class UnconfirmedChanges
{
public:
    /// `requestType` is the type of the requests that send the changes to the server.
    explicit UnconfirmedChanges(MessageType requestType) : requestType(requestType) {}

    /// Stores the old value of a setting. Must be called directly after the request has been sent.
    void Add(Key key, Value oldValue)
    {
        changes.emplace_back(key, oldValue);
        changes.erase(changes.begin(), changes.end() - UnansweredCount());
    }
    /// Returns `std::nullopt` if the server uses the same value as the client.
    std::optional<Value> FindServerValue(Key key) const
    {
        const auto first = std::find_if(changes.end() - UnansweredCount(), changes.end(),
                                        [key](const auto &entry) { return entry.first == key; });
        return first == changes.end() ? std::nullopt : std::optional(first->second);
    }

private:
    std::ptrdiff_t UnansweredCount() const
    {
        return std::min(std::ssize(changes), std::ssize(Requests::FindUnanswered(requestType)));
    }

    const MessageType requestType;
    std::vector<std::pair<Key, Value>> changes; ///< the oldest first
};
