#pragma once

#include "engine/OncePerFrame.h"
#include "ui/Screen.h"

/// The player's gold beside a coin, which swells when more arrives. A press offers what can be done with it.
class GoldPurse : public Screen
{
    SCREEN(GoldPurse)
    WIDGET(purse) ///< all of it
    WIDGET(coin)
    WIDGET(amount)

public:
    /// `128,400` or `128.4K`.
    enum class Digits { All, Shortened };

    GoldPurse(Screen *above, Digits digits);

private:
    void Refresh();

    const Digits digits;
    OncePerFrame swell;
};
