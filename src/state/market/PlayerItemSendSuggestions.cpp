#include "state/market/PlayerItemSendSuggestions.h"

#include <algorithm>

#include "base/Log.h"
#include "base/Record.h"
#include "engine/Preferences.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"

namespace
{
using Names = PlayerItemSendSuggestions::Names;

constexpr auto SentToKey = "PlayersPreviouslySentItemsTo";

bool Contains(const Names &names, const std::string &name)
{
    return std::ranges::find(names, name) != names.end();
}

/// Adds a name at the front of the list. If the list already contains the name, changes nothing and returns
/// false.
bool AddToFront(Names &names, const std::string &name)
{
    if (Contains(names, name))
        return false;
    names.resize(std::min(names.size(), PlayerItemSendSuggestions::MaxEntries - 1));
    names.insert(names.begin(), name);
    return true;
}

/// Loads the previous recipients from the device. Reads the file again each time, because a second running
/// game may have changed it.
Names Load()
{
    Preferences::Refresh();
    const auto text = Preferences::GetString(SentToKey);
    try {
        const auto json = text.empty() ? Json() : ParseJson(text);
        return json.is_null() ? Names() : ReadRecord<Names>(json);
    } catch (const JsonError &error) {
        Log::Error(std::string("The names of players who were sent items are unreadable: ") + error.what());
        return {};
    }
}
} // namespace

PlayerItemSendSuggestions::PlayerItemSendSuggestions() : playersPreviouslySentItemsTo(Load())
{
}

void PlayerItemSendSuggestions::AddPlayerSuggestion(const std::string &username)
{
    AddToFront(playerSuggestionsBasedOnActivity, username);
}

void PlayerItemSendSuggestions::OnSentItemToPlayer(const std::string &username)
{
    playersPreviouslySentItemsTo = Load();
    if (AddToFront(playersPreviouslySentItemsTo, username))
        Save();
}

void PlayerItemSendSuggestions::RemovePlayerEntirely(const std::string &username)
{
    playersPreviouslySentItemsTo = Load();
    std::erase(playersPreviouslySentItemsTo, username);
    Save();
}

bool PlayerItemSendSuggestions::PlayerIsSaved(const std::string &username) const
{
    return !username.empty() && Contains(playersPreviouslySentItemsTo, username);
}

Names PlayerItemSendSuggestions::GetPlayersPreviouslySentItemsTo() const
{
    auto names = playersPreviouslySentItemsTo;
    std::erase(names,
               // Removes the player's own name. The list is shared by all accounts on this device, and
               // another account may have sent items to this player.
               PlayerData::Instance().Username);
    return names;
}

Names PlayerItemSendSuggestions::GetPlayerSuggestionsBasedOnActivity() const
{
    auto names = playerSuggestionsBasedOnActivity;
    if (const auto *clan = GuildManager::FindOurGuild())
        for (const auto &[member, details] : clan->AllMembers)
            if (names.size() < MaxEntries && !PlayerData::IsOwnName(member) && !Contains(names, member))
                names.insert(names.begin(), member);
    return names;
}

void PlayerItemSendSuggestions::Save() const
{
    Preferences::SetString(SentToKey, WriteRecord(playersPreviouslySentItemsTo));
}
