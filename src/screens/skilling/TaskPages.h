#pragma once

#include "screens/skilling/ContentPageTasks.h"
#include "ui/navigation/NavigationManager.h"

/// Creates the tiles on all task pages once the server has sent the tasks.
class TaskPages
{
public:
    explicit TaskPages(NavigationManager &navigation);

    /// Adds a page with a navigation tab for each type of skilling task.
    void AddSkillingPages();
    /// Returns `nullptr` for a type without a page.
    static ContentPageTasks *Find(TaskType type);
    /// Returns `nullptr` for a task without a tile. Do not store the pointer in a popup, since the tiles may
    /// be replaced while it is open.
    static UITask *FindTile(TaskType type, int taskId);

private:
    void SetupTasks();

    NavigationManager &navigation;
    Subscription tables;
};
