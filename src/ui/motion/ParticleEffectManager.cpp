#include "ui/motion/ParticleEffectManager.h"

#include <stdexcept>

#include "base/Enum.h"

namespace
{
constexpr std::pair<ParticleEffectType, double> Durations[] = {
    {ParticleEffectType::Heal, 1}, {ParticleEffectType::MagicEnchant, 1}, {ParticleEffectType::Sleeping, 2}};

Routine<> After(double seconds, std::function<void()> action)
{
    co_await Clock::Seconds(seconds);
    action();
}
} // namespace

ParticleEffectManager::ParticleEffectManager(ViewModel *parent) : ViewModel(parent)
{
    for (const auto &[type, duration] : Durations)
        effects.Add(type, duration).Stop();
}

void ParticleEffectManager::PlayEffect(ParticleEffectType type, std::function<void()> callback,
                                       QPointF position)
{
    auto &effect = Effect(type);
    effect.Play(position, effect.Duration);
    if (callback)
        Start(After(effect.Duration, std::move(callback)));
}

Routine<> ParticleEffectManager::PlayEffectAsync(ParticleEffectType type, std::optional<double> waitTime,
                                                 QPointF position)
{
    PlayEffect(type, {}, position);
    co_await Clock::Seconds(waitTime.value_or(Effect(type).Duration));
}

void ParticleEffectManager::PlayEffectForDuration(ParticleEffectType type, double time, QPointF position)
{
    auto &effect = Effect(type);
    effect.Play(position, time);
    Start(After(time, [&effect] { effect.Stop(); }));
}

ParticleEffect &ParticleEffectManager::Effect(ParticleEffectType type)
{
    for (auto &effect : effects)
        if (effect.Type == type)
            return effect;
    throw std::out_of_range("There is no particle effect " + EnumName(type));
}
