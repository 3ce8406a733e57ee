#pragma once

#include <QString>
#include <QUrl>

/// Access to the files of the checkout that the test was built from.
namespace Project
{
/// Takes a path within the project, for example `Path("pictures/lobby.png")`.
QString Path(const QString &inProject);

inline QUrl Url(const QString &inProject)
{
    return QUrl::fromLocalFile(Path(inProject));
}
} // namespace Project
