/*
 * Keeps a profile with its type and builds the rows from them, so the rows can be rebuilt without
 * a new request.
 */
#include "screens/leaderboards/LeaderboardsProfileList.h"

#include "ui/popups/Popups.h"

LeaderboardsProfileList::LeaderboardsProfileList(ViewModel *parent) : ViewModel(parent)
{
    KeepFresh([this] { Refresh(); });
}

void LeaderboardsProfileList::Fill(std::optional<PlayerProfile> profile, LeaderboardEntityType type)
{
    this->profile = std::move(profile).value_or(PlayerProfile());
    this->type = type;
    Refresh();
}

void LeaderboardsProfileList::FillFrom(WebResponse<PlayerProfile> response, LeaderboardEntityType type)
{
    if (!response.HasFailed)
        return Fill(std::move(response), type);
    Clear();
    if (IsActive())
        Popups::ShowError("api_communication_failed");
}

void LeaderboardsProfileList::Clear()
{
    // Drops the profile too; otherwise the next Refresh would bring the old ranks back.
    profile = {};
    entries.Clear();
}

void LeaderboardsProfileList::Refresh()
{
    // The type decides which categories are listed, so it must be set before this call.
    entries.Fill(LeaderboardFields::Of(type), [this](LeaderboardsEntityEntryNew &entry, const auto *field) {
        entry.Setup(*field, type, profile);
    });
}
