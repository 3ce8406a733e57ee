#pragma once

#include <cstdint>

#include "data/Enums.h"
#include "ui/Screen.h"

struct Item;

/// One line of what something takes, which says whether that much is there. Its owner fills it anew when
/// the stock or the language changes.
class CostRow : public Screen
{
    SCREEN(CostRow)
    WIDGET(picture) ///< its text names what it shows
    WIDGET(label)
    WIDGET(mark) ///< a tick or a cross, where no number tells what is there

public:
    explicit CostRow(Screen *parent) : Screen(parent) {}

    /// `Copper ore: 40 (1,250)`
    void ShowWithOwned(const Item &item, std::int64_t needed, std::int64_t owned);
    /// `Copper ore: 1,200`
    void ShowByName(const Item &item, std::int64_t needed, bool enough);
    /// The item's picture and `1.2K`
    void ShowByPicture(const Item &item, std::int64_t needed, bool enough);
    /// The skill's picture and the level
    void ShowLevel(Skill skill, int needed, bool reached);

private:
    void Show(const std::string &text, bool enough);
};
