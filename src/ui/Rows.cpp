#include "ui/Rows.h"

#include <QQmlEngine>

void RowsModel::Discard(std::unique_ptr<Screen> row)
{
    auto *engine = qobject_cast<QQmlEngine *>(qjsEngine(row.get()));
    if (!engine)
        return;
    // Qt deletes the row's view only later, because the click that removed the row may have come from that
    // view. Until then, each binding of the hidden view would log a warning that its screen no longer exists.
    const QSignalBlocker signalBlocker(engine);
    const bool printsWarnings = engine->outputWarningsToStandardError();
    engine->setOutputWarningsToStandardError(false);
    row.reset();
    engine->setOutputWarningsToStandardError(printsWarnings);
}
