#pragma once

#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/ScrollRect.h"

/// A phase ("node") of the raid, such as a battle or a preparation.
class RaidNodeEntry : public ViewModel
{
    VIEW_MODEL(RaidNodeEntry)
    WIDGET(phase)
    WIDGET(current) ///< Visible on the phase that the party is in.
    WIDGET(arrow)   ///< The arrow to the next phase.

public:
    explicit RaidNodeEntry(ViewModel *parent) : ViewModel(parent) {}
};

/// Shows all phases ("nodes") of the running raid, and which one the party is in.
class RaidNodesPopup : public BaseHardPopup
{
    VIEW_MODEL(RaidNodesPopup)
    CONTROL(ScrollRect, strip)
    ROWS(RaidNodeEntry, phases)

public:
    RaidNodesPopup();

private:
    void Refresh();
};
