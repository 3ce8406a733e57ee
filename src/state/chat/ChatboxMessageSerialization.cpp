/*
 * Keeps the set of seen ids in memory in step with a text file that holds one id per line, oldest
 * first. SaveAsRead only appends, so the file grows until Prune rewrites it and loads it again.
 */
#include "state/chat/ChatboxMessageSerialization.h"

#include <sstream>

#include "engine/PersistentData.h"

namespace
{
constexpr auto File = "seenMessages.txt";
constexpr size_t MaxIds = 10'000;
constexpr size_t IdsToKeep = 5'000;

std::vector<std::string> ReadIds(const std::string &text)
{
    std::istringstream lines(text);
    std::vector<std::string> ids;
    for (std::string id; std::getline(lines, id);)
        ids.push_back(id);
    return ids;
}
} // namespace

ChatboxMessageSerialization::ChatboxMessageSerialization()
{
    Load();
}

void ChatboxMessageSerialization::Load()
{
    const auto text = PersistentData::Read(File).value_or("");
    const auto ids = ReadIds(text);
    seen = {ids.begin(), ids.end()};
    hasIncompleteLine = !text.empty() && !text.ends_with('\n');
}

void ChatboxMessageSerialization::SaveAsRead(const std::vector<std::string> &ids)
{
    std::string text;
    std::unordered_set<std::string> added;
    for (const auto &id : ids)
        if (!IsMessageSeen(id) && added.insert(id).second)
            text += id + '\n';
    // A leading line break finishes an interrupted last line, which would otherwise fuse with the
    // first new id. The set in memory changes only after the write succeeds.
    if (added.empty() || !PersistentData::Append(File, (hasIncompleteLine ? "\n" : "") + text))
        return;
    hasIncompleteLine = false;
    seen.insert(added.begin(), added.end());
}

void ChatboxMessageSerialization::Prune(const std::unordered_set<std::string> &history)
{
    if (seen.size() <= MaxIds)
        return;
    const auto ids = ReadIds(PersistentData::Read(File).value_or(""));
    std::string text;
    // With 12,000 ids, index 7,000 is the first one kept for its age. Adding on the left avoids an
    // unsigned underflow when the file has fewer than IdsToKeep lines.
    for (size_t i = 0; i < ids.size(); ++i)
        if (i + IdsToKeep >= ids.size() || history.contains(ids[i]))
            text += ids[i] + '\n';
    if (PersistentData::Write(File, text))
        Load();
}
