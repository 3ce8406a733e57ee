#pragma once

#include "data/clanevents/ClanCup.h"
#include "ui/Screen.h"
#include "ui/widgets/DropDown.h"

/// A drop-down list of the cup's objectives of one type. It is highlighted while one of them is shown.
class ClanCupDropdown : public Screen
{
    SCREEN(ClanCupDropdown)
    WIDGET(kind)
    CONTROL(DropDown, dropdown)

public:
    const ::ObjectiveType ObjectiveType;
    Event<::ObjectiveType, const std::string &> OnCategorySelected;

    ClanCupDropdown(Screen *parent, ::ObjectiveType type);

    /// Shows or hides the entry for the total points, which only the list of skills has.
    void ShowTotalPointsDropdownItem(bool show);
    /// Selects the objective if the list contains it.
    void UpdateSelectedText(std::string_view objective);
    void SetSelected(bool selected);
    bool IsSelected() const;

private:
    void InitializeDropdown();
    void OnDropdownItemSelected(int index);
};
