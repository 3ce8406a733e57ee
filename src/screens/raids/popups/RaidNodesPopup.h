#pragma once

#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/ScrollRect.h"

/// One stop on the way through a raid.
class RaidNodeEntry : public Screen
{
    SCREEN(RaidNodeEntry)
    WIDGET(node)
    WIDGET(current)   ///< the party is here
    WIDGET(separator) ///< to the next one

public:
    explicit RaidNodeEntry(Screen *parent) : Screen(parent) {}
};

/// The way through the running raid, and where on it the party is.
class RaidNodesPopup : public BaseHardPopup
{
    SCREEN(RaidNodesPopup)
    CONTROL(ScrollRect, strip)
    ROWS(RaidNodeEntry, nodes)

public:
    RaidNodesPopup();

private:
    void Refresh();
};
