#pragma once

#include <cstdint>
#include <string>

#include "base/DateTime.h"
#include "data/Enums.h"

/// A clan event that is offered, scheduled or running.
struct Minigame {
    ::Skill Skill{};           ///< For a combat skill, the event is a fight.
    ClanEventType EventType{}; ///< `None` if the event is only offered.
    DateTime StartTime;
    DateTime EndTime;
    bool AutoRun = false; ///< Whether the next event starts automatically.

    bool IsCombatEvent() const;
};

/// A participant of a clan event. The totals are this client's estimate between two updates from the server.
struct ClanEventParticipant {
    std::string Username;
    std::uint8_t Index = 0; ///< Identifies the participant in messages about attacks.
    int SkillLevel = 0;
    int AttackPower = 0;   ///< In a fight, the maximum hit.
    int EventProgress = 0; ///< Points or, in a fight, damage.
    double AttackedAt = 0; ///< In seconds of the frame clock.
    float ExperienceReceived = 0;
    int LootRolls = 0;
};
