/*
 * Mirrors a list of unread private messages in a JSON file for the current player. Add and
 * RemoveMessagesFrom rewrite the whole file after a change, while TakeSavedMessages hands over its
 * contents and starts with an empty list.
 */
#include "state/chat/UnreadWhispers.h"

#include "base/Log.h"
#include "base/Record.h"
#include "engine/PersistentData.h"
#include "state/player/PlayerData.h"

std::vector<ChatboxPrivateMessage> UnreadWhispers::TakeSavedMessages()
try {
    whispers.clear();
    const auto text = PersistentData::Read(File());
    // Without a file this returns the list that was just cleared, so the result is empty.
    return text ? ReadRecord<std::vector<ChatboxPrivateMessage>>(ParseJson(*text)) : whispers;
} catch (const JsonError &error) {
    Log::Error(std::string("Cannot read the saved private messages: ") + error.what());
    return {};
}

void UnreadWhispers::Add(const ChatboxPrivateMessage &whisper)
{
    constexpr size_t maxWhispers = 100;
    // The 101st message pushes out the oldest one.
    if (whispers.size() >= maxWhispers)
        whispers.erase(whispers.begin());
    whispers.push_back(whisper);
    Save();
}

void UnreadWhispers::RemoveMessagesFrom(const std::string &sender)
{
    if (std::erase_if(whispers, [&](const auto &whisper) { return whisper.SendingPlayer == sender; }) > 0)
        Save();
}

std::string UnreadWhispers::File()
{
    // The username is part of the name, so accounts sharing a device have separate files.
    return "UnreadWhispers/" + PersistentData::FileName(PlayerData::Instance().Username) + ".json";
}

void UnreadWhispers::Save() const
{
    if (whispers.empty())
        PersistentData::Delete(File());
    else
        PersistentData::Write(File(), WriteRecord(whispers));
}
