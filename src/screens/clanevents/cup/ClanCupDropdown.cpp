/*
 * Fills a drop-down list with the cup objectives of one type and reports each selection together
 * with that type. The constructor adds the entries with their ids and icons but without texts, and
 * `InitializeDropdown` writes the names later. Other methods find an entry by its id, except that
 * the total points rely on a fixed position.
 */
#include "screens/clanevents/cup/ClanCupDropdown.h"

#include "engine/LocalizationManager.h"
#include "screens/clanevents/cup/ObjectiveAppearance.h"
#include "ui/look/GraphicalAssets.h"

using LocalizationManager::GetLocalizedValue;

ClanCupDropdown::ClanCupDropdown(ViewModel *parent, ::ObjectiveType type)
    : ViewModel(parent), ObjectiveType(type)
{
    dropdown.SelectsOnClick = false; // clicking the entry that is already selected must also show it
    // The total points must be added first, because `ShowTotalPointsDropdownItem` expects them at
    // index 0.
    if (type == ::ObjectiveType::Skilling)
        dropdown.Add(ClanCup::TotalPoints, "");
    for (const auto &objective : ClanCup::ObjectivesOf(type))
        dropdown.Add(objective, "").SetIcon(ObjectiveAppearance::IconOf(objective, type));
    dropdown.Select(0);
    KeepFresh([this] { InitializeDropdown(); });
    WhileActive(dropdown.OnSelect, [this](int index) { OnDropdownItemSelected(index); });
}

void ClanCupDropdown::InitializeDropdown()
{
    typeName.SetText(GetLocalizedValue(ObjectiveType == ::ObjectiveType::Skilling      ? "skilling"
                                       : ObjectiveType == ::ObjectiveType::CombatKills ? "kills2"
                                                                                       : "time"));
    for (size_t i = 0; i < dropdown.Size(); ++i)
        dropdown[i].SetText(ObjectiveAppearance::NameOf(dropdown[i].Id, ObjectiveType));
}

void ClanCupDropdown::OnDropdownItemSelected(int index)
{
    OnCategorySelected(ObjectiveType, dropdown[size_t(index)].Id);
}

void ClanCupDropdown::ShowTotalPointsDropdownItem(bool show)
{
    if (ObjectiveType != ::ObjectiveType::Skilling)
        return;
    dropdown[0].SetVisible(show);
    // A hidden entry must not stay selected, so the selection moves from index 0 to the first
    // skill at index 1.
    if (!show && dropdown.Selected() == 0)
        dropdown.Select(1);
}

void ClanCupDropdown::UpdateSelectedText(std::string_view objective)
{
    for (size_t i = 0; i < dropdown.Size(); ++i)
        if (dropdown[i].Id == objective)
            dropdown.Select(int(i));
}

void ClanCupDropdown::SetSelected(bool selected)
{
    dropdown.SetColor(selected ? GraphicalAssets::PositiveColour : GraphicalAssets::Orange);
}

// The colour is the only record of the state, so `SetSelected` must be the one to change it.
bool ClanCupDropdown::IsSelected() const
{
    return dropdown.Color() == GraphicalAssets::PositiveColour;
}
