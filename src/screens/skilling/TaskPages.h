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
    /// Returns the page for this type of task, or `nullptr`.
    static ContentPageTasks *Find(TaskType type);
    /// Returns the tile of a task, or `nullptr`. Do not store the pointer in a popup, because the tile may be
    /// replaced while the popup is open.
    static UITask *FindTile(TaskType type, int taskId);

private:
    void SetupTasks();

    NavigationManager &navigation;
    Subscription tables;
};
