#pragma once

#include "screens/skilling/ContentPageTasks.h"

/// For a page with too many tasks for one grid: a tab for each group of them, in the order in which the
/// groups first appear.
class MultiDocumentTaskSetup : public ICustomTaskSetup
{
public:
    explicit MultiDocumentTaskSetup(ContentPageTasks &page) : page(page) {}

    void Setup() override;

private:
    ContentPageTasks &page;
};
