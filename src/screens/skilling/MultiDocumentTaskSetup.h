#pragma once

#include "screens/skilling/ContentPageTasks.h"

/// Groups the tasks of a page into tabs by their `IdentifiableType`, in the order of the game data.
class MultiDocumentTaskSetup : public ICustomTaskSetup
{
public:
    explicit MultiDocumentTaskSetup(ContentPageTasks &page) : page(page) {}

    void Setup() override;

private:
    ContentPageTasks &page;
};
