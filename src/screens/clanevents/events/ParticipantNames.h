#pragma once

#include <string>
#include <vector>

#include "state/clanevents/MinigameManager.h"

/// Of all who take part in the event, for the list of its rows.
inline std::vector<std::string> ParticipantNames()
{
    std::vector<std::string> names;
    for (const auto &participant : MinigameManager::Instance().Participants())
        names.push_back(participant.Username);
    return names;
}
