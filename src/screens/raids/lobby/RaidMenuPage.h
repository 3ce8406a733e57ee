#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"

struct RaidsLevelInfo;

/// What one of the raids is about, and the way into a lobby for it.
class RaidMenuPage : public Screen
{
    SCREEN(RaidMenuPage)
    WIDGET(raid) ///< its name, with a picture
    WIDGET(description)
    WIDGET(requirements)
    WIDGET(loot)
    WIDGET(gather)

public:
    const ::RaidType RaidType;

    RaidMenuPage(Screen *parent, ::RaidType type);

    /// Opens the list of what that raid can bring.
    static void ShowLoot(::RaidType type);

private:
    void Refresh();
    void OnRaidsButtonPressed() const;
};
