#pragma once

#include "data/clanevents/ClanCup.h"
#include "ui/ViewModel.h"
#include "ui/widgets/DropDown.h"

/// A drop-down list of the cup's objectives of one type, such as skills. It is highlighted while the popup
/// shows the standings for one of these objectives.
class ClanCupDropdown : public ViewModel
{
    VIEW_MODEL(ClanCupDropdown)
    WIDGET(typeName)
    CONTROL(DropDown, dropdown)

public:
    const ::ObjectiveType ObjectiveType;
    Event<::ObjectiveType, const std::string &> OnCategorySelected;

    ClanCupDropdown(ViewModel *parent, ::ObjectiveType type);

    /// Shows or hides the entry for the total points. Only the list of skills has this entry.
    void ShowTotalPointsDropdownItem(bool show);
    /// Selects the objective's entry if the list contains it.
    void UpdateSelectedText(std::string_view objective);
    void SetSelected(bool selected);
    bool IsSelected() const;

private:
    void InitializeDropdown();
    void OnDropdownItemSelected(int index);
};
