#pragma once

#include "ui/Screen.h"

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

/// The one source of particles of a kind. Playing it again moves it and begins anew.
class ParticleEffect : public Screen
{
    SCREEN(ParticleEffect)
    Q_PROPERTY(QString kind READ Kind CONSTANT)
    Q_PROPERTY(QPointF position READ Position NOTIFY played)

public:
    const ParticleEffectType Type;
    /// Seconds that it takes, unless it is played for a time of its own.
    const double Duration;

    ParticleEffect(Screen *parent, ParticleEffectType type, double duration);

    void Play(QPointF position, double seconds);
    void Stop() { SetActive(false); }
    QPointF Position() const { return position; }

Q_SIGNALS:
    void played(double seconds);

private:
    QString Kind() const;

    QPointF position;
};
