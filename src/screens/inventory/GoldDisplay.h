#pragma once

#include "engine/OncePerFrame.h"
#include "ui/Screen.h"

/// The player's gold beside a coin, which swells when more arrives. A press offers what can be done with it.
class GoldDisplay : public Screen
{
    SCREEN(GoldDisplay)
    WIDGET(purse) ///< all of it
    WIDGET(coin)
    WIDGET(amount)

public:
    /// `128,400` or `128.4K`.
    enum class Digits { All, Shortened };

    GoldDisplay(Screen *parent, Digits digits);

private:
    void Refresh();

    const Digits digits;
    OncePerFrame swell;
};
