#include "screens/leaderboards/LeaderboardsProfileList.h"

LeaderboardsProfileList::LeaderboardsProfileList(Screen *above) : Screen(above)
{
    KeepFresh([this] { Refresh(); });
}

void LeaderboardsProfileList::Fill(std::optional<PlayerProfile> profile, LeaderboardEntityType type)
{
    this->profile = std::move(profile).value_or(PlayerProfile());
    this->type = type;
    Refresh();
}

void LeaderboardsProfileList::Clear()
{
    profile = {};
    entries.Clear();
}

void LeaderboardsProfileList::Refresh()
{
    entries.Fill(LeaderboardFields::Of(type), [this](LeaderboardsEntityEntryNew &entry, const auto *field) {
        entry.Setup(*field, type, profile);
    });
}
