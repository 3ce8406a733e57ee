#pragma once

#include <cstdint>
#include <string>

#include "base/DateTime.h"
#include "data/Enums.h"

/// One event of the clan: offered, announced or running.
struct Minigame {
    ::Skill Skill{};           ///< one of the combat skills makes it a fight
    ClanEventType EventType{}; ///< `None` for one that is offered
    DateTime StartTime;
    DateTime EndTime;
    bool AutoRun = false; ///< another one follows

    bool IsCombatEvent() const;
};

/// Somebody who takes part, with what he has reached as far as it is known here.
struct ClanEventParticipant {
    std::string Username;
    std::uint8_t Index = 0; ///< by which the server tells of his hits
    int SkillLevel = 0;
    int AttackPower = 0;   ///< in a fight, the most that he hits
    int EventProgress = 0; ///< points, or damage
    double AttackedAt = 0; ///< by the frame clock
    float ExperienceReceived = 0;
    int LootRolls = 0;
};
