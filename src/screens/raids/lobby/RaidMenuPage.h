#pragma once

#include "data/Enums.h"
#include "ui/ViewModel.h"

struct RaidsLevelInfo;

/// Describes one of the raids and lets the player open a lobby for it.
class RaidMenuPage : public ViewModel
{
    VIEW_MODEL(RaidMenuPage)
    WIDGET(raid) ///< Name and picture of the raid.
    WIDGET(description)
    WIDGET(requirements)
    WIDGET(loot)
    WIDGET(gather)

public:
    const ::RaidType RaidType;

    RaidMenuPage(ViewModel *parent, ::RaidType type);

    /// Shows the loot that the raid can drop.
    static void ShowLoot(::RaidType type);

private:
    void Refresh();
    void OnRaidsButtonPressed() const;
};
