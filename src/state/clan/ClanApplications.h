#pragma once

#include "messages/PayloadRecords.h"
#include "state/SceneSingleton.h"

/// Players who have applied to join the clan, oldest application first.
class ClanApplications : public SceneSingleton<ClanApplications>
{
public:
    static inline Event<> OnChanged;

    ClanApplications();

    /// The applications by the applicant's username.
    const OrderedMap<std::string, GuildApplicationForLogin> &All() const { return applications; }
    /// Returns false if the player has not applied.
    bool Remove(const std::string &applicant);

private:
    /// Ignores further applications of the same player.
    void Add(const GuildApplicationForLogin &application);
    void Clear();

    OrderedMap<std::string, GuildApplicationForLogin> applications;
};
