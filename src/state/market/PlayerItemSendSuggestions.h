#pragma once

#include <string>
#include <vector>

#include "state/SceneSingleton.h"

/// To whom the player may want to send something: the names to which he has sent before, which this device
/// remembers for all accounts, and the people whom he has to do with. The newest comes first.
class PlayerItemSendSuggestions : public SceneSingleton<PlayerItemSendSuggestions>
{
public:
    using Names = std::vector<std::string>;

    static constexpr size_t MaxEntries = 20;

    PlayerItemSendSuggestions();

    /// For whoever plays with others: in a fight, a raid or by gifts. Never the player's own name.
    void AddPlayerSuggestion(const std::string &username);
    void OnSentItemToPlayer(const std::string &username);
    /// From those to whom he has sent.
    void RemovePlayerEntirely(const std::string &username);

    bool PlayerIsSaved(const std::string &username) const;
    Names GetPlayersPreviouslySentItemsTo() const;
    /// The members of his clan come before all others, as far as there is room.
    Names GetPlayerSuggestionsBasedOnActivity() const;

private:
    void Save() const;

    Names playersPreviouslySentItemsTo;
    Names playerSuggestionsBasedOnActivity;
};
