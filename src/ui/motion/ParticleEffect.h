#pragma once

#include "ui/ViewModel.h"

enum class ParticleEffectType {
    None,
    Firework,
    GlowOrb,
    GoldCoinBlast,
    Heal,
    MagicEnchant,
    Exclamation,
    Sleeping,
    Snow,
    SparkleExplosion,
    StarExplosion
};

/// A particle effect of one type. If it is played again while it is running, it moves to the new position and
/// restarts.
class ParticleEffect : public ViewModel
{
    VIEW_MODEL(ParticleEffect)
    Q_PROPERTY(QString kind READ Kind CONSTANT)
    Q_PROPERTY(QPointF position READ Position NOTIFY played)

public:
    const ParticleEffectType Type;
    /// Default duration in seconds.
    const double Duration;

    ParticleEffect(ViewModel *parent, ParticleEffectType type, double duration);

    void Play(QPointF position, double seconds);
    void Stop() { SetActive(false); }
    QPointF Position() const { return position; }

Q_SIGNALS:
    void played(double seconds);

private:
    QString Kind() const;

    QPointF position;
};
