#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "session/Requests.h"

/// What holds here as soon as the player has changed it, as the server still has it: until it has read of the
/// change, it goes on with what was before.
template<class Key, class Value>
class UnconfirmedChanges
{
public:
    /// `change`: the requests that tell the server.
    explicit UnconfirmedChanges(MessageType change) : change(change) {}

    /// Right after each that is sent.
    void Add(Key key, Value before)
    {
        changes.emplace_back(key, before);
        changes.erase(changes.begin(), changes.end() - Count());
    }
    /// Nothing when the server has it as it is here.
    std::optional<Value> Find(Key key) const
    {
        const auto first = std::find_if(changes.end() - Count(), changes.end(),
                                        [key](const auto &one) { return one.first == key; });
        return first == changes.end() ? std::nullopt : std::optional(first->second);
    }

private:
    std::ptrdiff_t Count() const
    {
        return std::min(std::ssize(changes), std::ssize(Requests::FindUnanswered(change)));
    }

    const MessageType change;
    std::vector<std::pair<Key, Value>> changes; ///< the oldest first
};
