#pragma once

#include <string>
#include <vector>

#include "state/SceneSingleton.h"

/// Suggests recipients when the player wants to send an item: players to whom the player has sent items
/// before, clan members, and players from recent activities. Previous recipients are saved on the device, in
/// one list for all accounts.
class PlayerItemSendSuggestions : public SceneSingleton<PlayerItemSendSuggestions>
{
public:
    using Names = std::vector<std::string>;

    static constexpr size_t MaxEntries = 20;

    PlayerItemSendSuggestions();

    /// Adds a player who has fought together with the local player or has sent an item. `username` must not
    /// be the local player's name.
    void AddPlayerSuggestion(const std::string &username);
    void OnSentItemToPlayer(const std::string &username);
    /// Removes a player from the saved list of previous recipients.
    void RemovePlayerEntirely(const std::string &username);

    bool PlayerIsSaved(const std::string &username) const;
    Names GetPlayersPreviouslySentItemsTo() const;
    /// Returns up to `MaxEntries` names: first clan members, then players from recent activities.
    Names GetPlayerSuggestionsBasedOnActivity() const;

private:
    void Save() const;

    Names playersPreviouslySentItemsTo;
    Names playerSuggestionsBasedOnActivity;
};
