/*
 * Stores an objective and a callback, and passes the objective on when the tab is clicked.
 */
#include "screens/clanevents/cup/ClanCupObjectiveTabEntry.h"

ClanCupObjectiveTabEntry::ClanCupObjectiveTabEntry(ViewModel *parent) : ViewModel(parent)
{
    SetSelected(false);
    WhileActive(button.OnClick, [this] {
        // The callback is empty until it is set, and calling an empty `std::function` throws.
        if (onClick)
            onClick(ObjectiveType, ObjectiveName);
    });
}

void ClanCupObjectiveTabEntry::SetupTaskType(TaskType taskType, ClickCallback callback)
{
    ObjectiveName = EnumName(taskType);
    ObjectiveType = ::ObjectiveType::Skilling;
    button.SetIcon("SkillTaskIcons/" + ObjectiveName);
    SetupClickCallback(std::move(callback));
}
