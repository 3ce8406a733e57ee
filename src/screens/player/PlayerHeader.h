#pragma once

#include "screens/inventory/GoldPurse.h"

/// Who is playing and how he is doing, above every page: name, total level, health and gold.
class PlayerHeader : public Screen
{
    SCREEN(PlayerHeader)
    WIDGET(name)
    WIDGET(totalLevel)
    WIDGET(health)
    CHILD(GoldPurse, gold, GoldPurse::Digits::Shortened)

public:
    explicit PlayerHeader(Screen *above);

private:
    void Refresh();
};
