#pragma once

#include "base/Singleton.h"
#include "ui/Rows.h"
#include "ui/motion/ParticleEffect.h"

/// Plays sparks and other signs in front of the scene. Positions count from the middle of the window.
/// A kind that has no look yet throws std::out_of_range.
class ParticleEffectManager : public Screen, public Singleton<ParticleEffectManager>
{
    SCREEN(ParticleEffectManager)
    ROWS(ParticleEffect, effects)

public:
    explicit ParticleEffectManager(Screen *parent);

    /// The callback runs when the effect's duration has passed, unless the scene ends before.
    void PlayEffect(ParticleEffectType type, std::function<void()> callback = {}, QPointF position = {});
    /// Stops the effect after that time, even if it was played again meanwhile.
    void PlayEffectForDuration(ParticleEffectType type, double time, QPointF position = {});

    ParticleEffect &Effect(ParticleEffectType type);

    // Without a caller in the game.
    /// Ends after the effect's duration, or after `waitTime`.
    Routine<> PlayEffectAsync(ParticleEffectType type, std::optional<double> waitTime = {},
                              QPointF position = {});
};
