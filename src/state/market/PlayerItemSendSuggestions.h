#pragma once

#include <string>
#include <vector>

#include "state/SceneSingleton.h"

/// Suggests recipients when the player sends items: players who were sent items before, and players from the
/// clan and from recent activities. Previous recipients are saved on the device, for all accounts together.
/// Newest first.
class PlayerItemSendSuggestions : public SceneSingleton<PlayerItemSendSuggestions>
{
public:
    using Names = std::vector<std::string>;

    static constexpr size_t MaxEntries = 20;

    PlayerItemSendSuggestions();

    /// Adds a player who has fought together with the local player or has sent an item. Never pass the
    /// player's own name.
    void AddPlayerSuggestion(const std::string &username);
    void OnSentItemToPlayer(const std::string &username);
    /// Removes a player from the previous recipients.
    void RemovePlayerEntirely(const std::string &username);

    bool PlayerIsSaved(const std::string &username) const;
    Names GetPlayersPreviouslySentItemsTo() const;
    /// Clan members come first. At most `MaxEntries` names.
    Names GetPlayerSuggestionsBasedOnActivity() const;

private:
    void Save() const;

    Names playersPreviouslySentItemsTo;
    Names playerSuggestionsBasedOnActivity;
};
