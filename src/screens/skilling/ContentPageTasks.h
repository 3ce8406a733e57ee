#pragma once

#include "screens/skilling/TaskPanel.h"
#include "ui/navigation/ContentPage.h"

/// Creates the tiles of a task page in a custom way, for example grouped into tabs.
class ICustomTaskSetup
{
public:
    virtual ~ICustomTaskSetup() = default;
    virtual void Setup() = 0;
};

/// A page with a tile for each task of one type, in the order of the game data.
class ContentPageTasks : public ContentPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    ROWS(TaskPanel, taskPanels) ///< One panel per tab, or a single one for a page without tabs.

public:
    using Tasks = std::vector<const JobTask *>;

    const ::TaskType TaskType;
    /// The tiles by their position on the page, which may differ from the task's id.
    OrderedMap<int, UITask *> StoredUITasks;

    /// The page's `Content` has the same name as the task type: `Content::Mining` for `TaskType::Mining`.
    ContentPageTasks(ViewModel *parent, ::TaskType type);

    /// Sets the class that creates the tiles when `SetupTasks` is called.
    template<std::derived_from<ICustomTaskSetup> Setup>
    void UseCustomSetup()
    {
        customSetup = std::make_unique<Setup>(*this);
    }

    /// Replaces all tiles. Leaves an empty cell for each disabled task.
    virtual void SetupTasks(const Tasks &tasks);
    /// Replaces all tiles and creates several tabs ("documents"), one for each group. The groups' names are
    /// localization keys.
    void SetupTasksWithMultipleDocuments(const OrderedMap<std::string, Tasks> &groups);

    /// Returns `nullptr` if the page has no tile for the task.
    UITask *FindTile(int taskId) const;

protected:
    /// Adds a tile of the class that fits the task. Returns `nullptr` if there is none.
    virtual UITask *MakeTile(TaskPanel &panel, const JobTask &task);

private:
    void RemoveTiles();
    bool AddPanel(const Tasks &tasks);

    std::unique_ptr<ICustomTaskSetup> customSetup;
    int nextPosition = 0;
};
