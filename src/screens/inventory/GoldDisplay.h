#pragma once

#include "engine/OncePerFrame.h"
#include "ui/ViewModel.h"

/// Shows the player's gold. The coin icon pulses when gold is received, and a click opens the actions for
/// gold.
class GoldDisplay : public ViewModel
{
    VIEW_MODEL(GoldDisplay)
    WIDGET(goldButton)
    WIDGET(coin)
    WIDGET(amount)

public:
    /// `All` shows `128,400`, `Shortened` shows `128.4K`.
    enum class Digits { All, Shortened };

    GoldDisplay(ViewModel *parent, Digits digits);

private:
    void Refresh();

    const Digits digits;
    OncePerFrame pulse;
};
