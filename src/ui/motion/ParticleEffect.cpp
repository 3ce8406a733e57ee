#include "ui/motion/ParticleEffect.h"

#include "base/Enum.h"

ENUM_MEMBERS(ParticleEffectType, None, Firework, GlowOrb, GoldCoinBlast, Heal, MagicEnchant, Exclamation,
             Sleeping, Snow, SparkleExplosion, StarExplosion)

ParticleEffect::ParticleEffect(ViewModel *parent, ParticleEffectType type, double duration)
    : ViewModel(parent), Type(type), Duration(duration)
{
}

void ParticleEffect::Play(QPointF position, double seconds)
{
    this->position = position;
    SetActive(true);
    Q_EMIT played(seconds);
}

QString ParticleEffect::Kind() const
{
    return QString::fromStdString(EnumName(Type));
}
