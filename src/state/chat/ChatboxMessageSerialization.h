#pragma once

#include <string>
#include <unordered_set>
#include <vector>

/// The chat messages that the player has seen, saved on the device. After a restart, only new messages in the
/// history are marked as unread.
class ChatboxMessageSerialization
{
public:
    ChatboxMessageSerialization();

    bool IsMessageSeen(const std::string &id) const { return seen.contains(id); }
    bool IsEmpty() const { return seen.empty(); }
    /// Saves all ids with one write. If that fails, the messages still count as unseen.
    void SaveMessages(const std::vector<std::string> &ids);
    /// Removes old ids if there are too many. Ids of messages in the current history are always kept.
    void Prune(const std::unordered_set<std::string> &history);

private:
    void Load();

    std::unordered_set<std::string> seen;
    /// Whether the file ends without a line break, after an interrupted write.
    bool hasIncompleteLine = false;
};
