#include "tests/Project.h"

// The only source that knows where the checkout lies, so that all others come from the compiler cache.
QString Project::Path(const QString &inProject)
{
    return PROJECT_FOLDER "/" + inProject;
}
