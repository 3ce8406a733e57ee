#pragma once

#include "ui/Screen.h"

/// Briefly shows the damage of a hit, or a miss.
class DamageSplat : public Screen
{
    SCREEN(DamageSplat)
    WIDGET(marker)

public:
    explicit DamageSplat(Screen *parent) : Screen(parent) { SetActive(false); }

    void ApplyDamage(int damage, double displayTime = 1.5);

protected:
    void OnHidden() override { SetActive(false); }

private:
    Routine<> FadeAfter(double seconds);
};
