#pragma once

#include <string>
#include <unordered_set>
#include <vector>

/// The ids of chat messages that the player has seen, saved on the device. After a restart, only messages
/// that the player has not seen are marked as unread.
class ChatboxMessageSerialization
{
public:
    ChatboxMessageSerialization();

    bool IsMessageSeen(const std::string &id) const { return seen.contains(id); }
    bool IsEmpty() const { return seen.empty(); }
    /// Saves the ids of messages that the player has read. If the file cannot be written, the messages stay
    /// unread.
    void SaveAsRead(const std::vector<std::string> &ids);
    /// Deletes the oldest saved message ids if there are too many. Never deletes the ids in `history`, which
    /// belong to the currently loaded chat messages.
    void Prune(const std::unordered_set<std::string> &history);

private:
    void Load();

    std::unordered_set<std::string> seen;
    /// Whether the file ends without a line break, because a write was interrupted.
    bool hasIncompleteLine = false;
};
