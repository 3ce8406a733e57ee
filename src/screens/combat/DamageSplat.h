#pragma once

#include "ui/Screen.h"

/// The marker of one hit: what it took away, or a miss. Hidden until the next.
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
