#pragma once

#include "ui/Screen.h"

struct RunningTask;

/// What the player works on, or that he rests and why. It stands in the header of every page, where a fight
/// or an event has its banner, and marks the running skill's entry in the navigation.
class TaskBanner : public Screen
{
    SCREEN(TaskBanner)
    WIDGET(banner) ///< its value is 1 while a task runs
    WIDGET(task)
    WIDGET(note) ///< why he rests
    WIDGET(back) ///< leads to the task

public:
    explicit TaskBanner(Screen *above);

private:
    void Refresh();
    void ShowTask(const RunningTask &running);
    void ShowRest();
    static void GoToTask();
};
