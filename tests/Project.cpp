#include "tests/Project.h"

// The only source that contains the path of the checkout. All others can therefore come from the compiler
// cache.
QString Project::Path(const QString &inProject)
{
    return PROJECT_FOLDER "/" + inProject;
}
