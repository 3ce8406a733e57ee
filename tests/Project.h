#pragma once

#include <QString>
#include <QUrl>

/// The files of the checkout that a test was built from.
namespace Project
{
/// `Path("pictures/lobby.png")`
QString Path(const QString &inProject);

inline QUrl Url(const QString &inProject)
{
    return QUrl::fromLocalFile(Path(inProject));
}
} // namespace Project
