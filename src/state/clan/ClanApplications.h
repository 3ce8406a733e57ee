#pragma once

#include "messages/PayloadRecords.h"
#include "state/SceneSingleton.h"

/// Who wants to join the player's clan, in the order in which they applied.
class ClanApplications : public SceneSingleton<ClanApplications>
{
public:
    static inline Event<> OnChanged;

    ClanApplications();

    /// By the applicant's name.
    const OrderedMap<std::string, GuildApplicationForLogin> &All() const { return applications; }
    /// False when he has not applied.
    bool Remove(const std::string &applicant);

private:
    /// Of one applicant, only the first counts.
    void Add(const GuildApplicationForLogin &application);
    void Clear();

    OrderedMap<std::string, GuildApplicationForLogin> applications;
};
