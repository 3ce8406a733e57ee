#pragma once

#include "data/clanevents/ClanCup.h"
#include "ui/Screen.h"

/// One skill as a tab, for layouts that have its objectives side by side.
class ClanCupObjectiveTabEntry : public Screen
{
    SCREEN(ClanCupObjectiveTabEntry)
    WIDGET(background) ///< in sight while it is selected
    WIDGET(button)     ///< its picture

public:
    using ClickCallback = std::function<void(::ObjectiveType, const std::string &)>;

    std::string ObjectiveName;
    ::ObjectiveType ObjectiveType = ::ObjectiveType::Unknown;

    explicit ClanCupObjectiveTabEntry(Screen *parent);

    void SetupClickCallback(ClickCallback callback) { onClick = std::move(callback); }
    void SetSelected(bool selected) { background.SetAlpha(selected ? 1 : 0); }
    bool IsSelected() const { return background.Alpha() > 0; }

    // Without a caller in the game.
    void SetupTaskType(TaskType taskType, ClickCallback callback);

private:
    ClickCallback onClick;
};
