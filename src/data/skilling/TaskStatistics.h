#pragma once

#include <cstdint>
#include <optional>

#include "data/skilling/JobTask.h"

class Random;

/// What a task yields in an hour, as far as that can be told beforehand. What cannot be told is none.
struct TaskStatistics {
    double ExperiencePerHour = 0;
    /// What would be left of it without the ad boost, while that runs.
    std::optional<double> ExperiencePerHourWithoutAds;
    std::optional<std::int64_t> ItemsPerHour;
    /// What the products are worth. An estimate where chance decides what they are.
    std::int64_t GoldPerHour = 0;
    std::optional<std::int64_t> GoldInMaterialsPerHour;
    std::optional<double> SecondsUntilOutOfMaterials;
    std::optional<double> SecondsUntilNextLevel;

    /// Of that player, with so much experience in the task's skill, and with a consumable that adds so many
    /// percent to each completion.
    static TaskStatistics Of(const JobTask &task, double experience, float consumablePercentage,
                             Random &random, const PlayerFacts &player = PlayerFacts::Local());
};
