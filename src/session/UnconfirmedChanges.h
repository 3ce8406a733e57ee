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
        oldValues.emplace_back(key, oldValue);
        oldValues.erase(oldValues.begin(), oldValues.end() - UnansweredCount());
    }
    /// Returns `std::nullopt` if the server uses the same value as the client.
    std::optional<Value> FindServerValue(Key key) const
    {
        const auto oldest = std::find_if(oldValues.end() - UnansweredCount(), oldValues.end(),
                                         [key](const auto &entry) { return entry.first == key; });
        return oldest == oldValues.end() ? std::nullopt : std::optional(oldest->second);
    }

private:
    std::ptrdiff_t UnansweredCount() const
    {
        return std::min(std::ssize(oldValues), std::ssize(Requests::FindUnanswered(requestType)));
    }

    const MessageType requestType;
    std::vector<std::pair<Key, Value>> oldValues; ///< the oldest first
};
