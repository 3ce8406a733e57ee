#include "screens/combat/DamageSplat.h"

void DamageSplat::ApplyDamage(int damage, double displayTime)
{
    SetActive(true);
    marker.SetText(std::to_string(damage));
    marker.SetAlpha(1);
    CancelPreviousAndStart(FadeAfter(displayTime));
}

Routine<> DamageSplat::FadeAfter(double seconds)
{
    constexpr double fade = 0.5;
    co_await Clock::Seconds(seconds);
    marker.SetAlpha(0, fade);
    co_await Clock::Seconds(fade);
    SetActive(false);
}
