#pragma once

#include "screens/inventory/ItemTile.h"
#include "ui/Rows.h"

struct PetOfflineProgression;

/// What the player's pet has learned, brought and used up while he was away.
class PetOfflineProgressPanel : public Screen
{
    SCREEN(PetOfflineProgressPanel)
    WIDGET(pet)
    WIDGET(experience)
    ROWS(ItemTile, received)
    ROWS(ItemTile, lost)

public:
    explicit PetOfflineProgressPanel(Screen *parent) : Screen(parent) { SetActive(false); }

    /// Without a record it is hidden.
    void Setup(const std::optional<PetOfflineProgression> &progress);
};
