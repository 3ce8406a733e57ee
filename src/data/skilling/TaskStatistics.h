#pragma once

#include <cstdint>
#include <optional>

#include "data/skilling/JobTask.h"

class Random;

/// A forecast of what a task yields per hour. Values that cannot be forecast are `std::nullopt`.
struct TaskStatistics {
    double ExperiencePerHour = 0;
    /// Only set while the ad boost is active.
    std::optional<double> ExperiencePerHourWithoutAds;
    std::optional<std::int64_t> ItemsPerHour;
    /// The shop value of the products. This is an estimate if the products are random.
    std::int64_t GoldPerHour = 0;
    std::optional<std::int64_t> GoldInMaterialsPerHour;
    std::optional<double> SecondsUntilOutOfMaterials;
    std::optional<double> SecondsUntilNextLevel;

    /// `experience` is the player's experience in the skill of the task. `consumableBoostPercentage` is the
    /// experience boost from the consumable that the player uses.
    static TaskStatistics Of(const JobTask &task, double experience, float consumableBoostPercentage,
                             Random &random, const PlayerFacts &player = PlayerFacts::Local());
};
