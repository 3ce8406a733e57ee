#pragma once

#include "screens/inventory/ItemTile.h"
#include "ui/Rows.h"

struct PetOfflineProgression;

/// The part of the login popup with the experience and items that the player's pet has gained offline, and
/// the items that it has used up.
class PetOfflineProgressPanel : public ViewModel
{
    VIEW_MODEL(PetOfflineProgressPanel)
    WIDGET(pet)
    WIDGET(experience)
    ROWS(ItemTile, received)
    ROWS(ItemTile, lost)

public:
    explicit PetOfflineProgressPanel(ViewModel *parent) : ViewModel(parent) { SetActive(false); }

    /// Hides the panel if there is no progress.
    void Setup(const std::optional<PetOfflineProgression> &progress);
};
