#pragma once

#include <cstdint>
#include <string>

#include "base/DateTime.h"
#include "data/Enums.h"

/// A clan event (minigame) that is offered, running or scheduled for later.
struct Minigame {
    ::Skill Skill{};           ///< A combat skill means that the event is a fight.
    ClanEventType EventType{}; ///< `None` if the event has not started yet.
    DateTime StartTime;
    DateTime EndTime;
    bool AutoRun = false; ///< Whether the next event starts automatically after this one.

    bool IsCombatEvent() const;
};

/// A participant of a clan event. Between two messages from the server, the client estimates the progress.
struct ClanEventParticipant {
    std::string Username;
    std::uint8_t Index = 0; ///< Identifies the participant in the messages about attacks.
    int SkillLevel = 0;
    int AttackPower = 0;       ///< Points per attack. In a fight, the maximum damage.
    int EventProgress = 0;     ///< Points. In a fight, the damage dealt.
    double LastAttackTime = 0; ///< Time of the last attack, in seconds of the frame clock.
    float ExperienceReceived = 0;
    int LootRolls = 0;
};
