#pragma once

#include "base/Singleton.h"
#include "ui/Rows.h"
#include "ui/motion/ParticleEffect.h"

/// Plays particle effects in front of the scene. Positions are relative to the centre of the window. Throws
/// std::out_of_range for types that are not implemented.
class ParticleEffectManager : public ViewModel, public Singleton<ParticleEffectManager>
{
    VIEW_MODEL(ParticleEffectManager)
    ROWS(ParticleEffect, effects)

public:
    explicit ParticleEffectManager(ViewModel *parent);

    /// `callback` runs when the effect's duration is over, unless the scene ends before.
    void PlayEffect(ParticleEffectType type, std::function<void()> callback = {}, QPointF position = {});
    /// Stops the effect after `time` seconds, even if it was played again in the meantime.
    void PlayEffectForDuration(ParticleEffectType type, double time, QPointF position = {});

    ParticleEffect &Effect(ParticleEffectType type);

    /// Shows an effect, and ends after `waitTime` seconds, by default the effect's duration. Currently
    /// unused.
    Routine<> PlayEffectAsync(ParticleEffectType type, std::optional<double> waitTime = {},
                              QPointF position = {});
};
