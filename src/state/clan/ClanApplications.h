#pragma once

#include "messages/PayloadRecords.h"
#include "state/SceneSingleton.h"

/// Players who have applied to join the clan, oldest application first.
class ClanApplications : public SceneSingleton<ClanApplications>
{
public:
    static inline Event<> OnChanged;

    ClanApplications();

    /// The applications, with the applicant's username as key.
    const OrderedMap<std::string, GuildApplicationForLogin> &All() const { return applications; }
    /// Returns false if this player has not applied.
    bool Remove(const std::string &applicant);

private:
    /// Does nothing if the same player has already applied.
    void Add(const GuildApplicationForLogin &application);
    void Clear();

    OrderedMap<std::string, GuildApplicationForLogin> applications;
};
