#pragma once

#include "data/clanevents/ClanCup.h"
#include "ui/Screen.h"
#include "ui/widgets/DropDown.h"

/// The objectives of one kind, of which the player picks one to see. It is lit while that kind is shown.
class ClanCupDropdown : public Screen
{
    SCREEN(ClanCupDropdown)
    WIDGET(kind)
    CONTROL(DropDown, dropdown)

public:
    const ::ObjectiveType ObjectiveType;
    Event<::ObjectiveType, const std::string &> OnCategorySelected;

    ClanCupDropdown(Screen *parent, ::ObjectiveType type);

    /// The list over all objectives stands among the skills.
    void ShowTotalPointsDropdownItem(bool show);
    /// Shows that objective, if it is one of these.
    void UpdateSelectedText(std::string_view objective);
    void SetSelected(bool selected);
    bool IsSelected() const;

private:
    void InitializeDropdown();
    void OnDropdownItemSelected(int index);
};
