#pragma once

#include <string>
#include <vector>

#include "state/clanevents/MinigameManager.h"

/// The names of all participants, as the model of a list.
inline std::vector<std::string> ParticipantNames()
{
    std::vector<std::string> names;
    for (const auto &participant : MinigameManager::Instance().Participants())
        names.push_back(participant.Username);
    return names;
}
