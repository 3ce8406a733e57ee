#pragma once

#include "ui/ViewModel.h"

/// Briefly shows the damage of a hit, or a miss.
class DamageSplat : public ViewModel
{
    VIEW_MODEL(DamageSplat)
    WIDGET(marker)

public:
    explicit DamageSplat(ViewModel *parent) : ViewModel(parent) { SetActive(false); }

    void ApplyDamage(int damage, double displayTime = 1.5);

protected:
    void OnHidden() override { SetActive(false); }

private:
    Routine<> FadeAfter(double seconds);
};
