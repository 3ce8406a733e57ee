#pragma once

#include <string>
#include <unordered_set>
#include <vector>

/// Which lines the player has seen on this device, so that the history marks only those that are new to him.
class ChatboxMessageSerialization
{
public:
    ChatboxMessageSerialization();

    bool IsMessageSeen(const std::string &id) const { return seen.contains(id); }
    bool IsEmpty() const { return seen.empty(); }
    /// In one write. What cannot be written stays unseen.
    void SaveMessages(const std::vector<std::string> &ids);
    /// Drops old ids when there are too many, but none of those that the history still has.
    void Prune(const std::unordered_set<std::string> &history);

private:
    void Load();

    std::unordered_set<std::string> seen;
    bool endsInALine = false; ///< a write that was cut off may have left half an id
};
