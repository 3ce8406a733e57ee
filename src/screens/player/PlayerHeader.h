#pragma once

#include "engine/OncePerFrame.h"
#include "screens/inventory/GoldPurse.h"

/// Who is playing and how he is doing, above every page: name, total level, health and gold.
class PlayerHeader : public Screen
{
    SCREEN(PlayerHeader)
    WIDGET(name)
    WIDGET(totalLevel)
    WIDGET(health)
    Q_PROPERTY(Screen *gold READ Gold CONSTANT)

public:
    GoldPurse gold{this, GoldPurse::Digits::Shortened};

    explicit PlayerHeader(Screen *above);

protected:
    void OnShown() override { Refresh(); }

private:
    void Refresh();
    Screen *Gold() { return &gold; }

    OncePerFrame refresh{[this] { Refresh(); }};
};
