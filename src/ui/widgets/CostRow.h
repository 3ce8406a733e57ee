#pragma once

#include <cstdint>

#include "data/Enums.h"
#include "ui/ViewModel.h"

struct Item;

/// A row with one item or level that an action requires, and whether the player has enough of it. The owner
/// of the row has to call `Show…` again when the player's items or the language change.
class CostRow : public ViewModel
{
    VIEW_MODEL(CostRow)
    WIDGET(picture) ///< its text is the name of the picture
    WIDGET(label)
    WIDGET(mark) ///< a tick if the player has enough, otherwise a cross; not used by `ShowWithOwned`

public:
    explicit CostRow(ViewModel *parent) : ViewModel(parent) {}

    /// Shows the needed and the owned amount: `Copper ore: 40 (1,250)`
    void ShowWithOwned(const Item &item, std::int64_t required, std::int64_t owned);
    /// Shows the needed amount: `Copper ore: 1,200`
    void ShowByName(const Item &item, std::int64_t required, bool enough);
    /// Shows the item's picture and a short amount: `1.2K`
    void ShowByPicture(const Item &item, std::int64_t required, bool enough);
    /// Shows the skill's picture and the level.
    void ShowLevel(Skill skill, int required, bool reached);

private:
    void Show(const std::string &text, bool enough);
};
