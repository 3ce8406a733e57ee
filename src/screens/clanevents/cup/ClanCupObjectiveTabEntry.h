#pragma once

#include "data/clanevents/ClanCup.h"
#include "ui/ViewModel.h"

/// A tab for one skill, for layouts that show the objectives side by side.
class ClanCupObjectiveTabEntry : public ViewModel
{
    VIEW_MODEL(ClanCupObjectiveTabEntry)
    WIDGET(background) ///< visible while the tab is selected
    WIDGET(button)

public:
    using ClickCallback = std::function<void(::ObjectiveType, const std::string &)>;

    std::string ObjectiveName;
    ::ObjectiveType ObjectiveType = ::ObjectiveType::Unknown;

    explicit ClanCupObjectiveTabEntry(ViewModel *parent);

    void SetupClickCallback(ClickCallback callback) { onClick = std::move(callback); }
    void SetSelected(bool selected) { background.SetAlpha(selected ? 1 : 0); }
    bool IsSelected() const { return background.Alpha() > 0; }

    // Currently unused.
    void SetupTaskType(TaskType taskType, ClickCallback callback);

private:
    ClickCallback onClick;
};
