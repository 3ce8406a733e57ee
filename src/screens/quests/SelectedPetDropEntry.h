#pragma once

#include "ui/ViewModel.h"

struct Item;

/// A pet that a quest can reward, and whether the player already owns it.
class SelectedPetDropEntry : public ViewModel
{
    VIEW_MODEL(SelectedPetDropEntry)
    WIDGET(item) ///< Picture and name of the pet.
    WIDGET(owned)

public:
    explicit SelectedPetDropEntry(ViewModel *parent) : ViewModel(parent) {}

    void SetupItem(const Item &pet);
};
