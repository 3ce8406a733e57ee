#include "ui/Rows.h"

#include <QQmlEngine>

void RowsModel::Discard(std::unique_ptr<Screen> row)
{
    auto *engine = qobject_cast<QQmlEngine *>(qjsEngine(row.get()));
    if (!engine)
        return;
    // Qt deletes the row's view only later, since the press that removed the row may have come from there.
    // Out of sight already, it now finds its screen gone, and every binding would say so.
    const QSignalBlocker silence(engine);
    const bool logged = engine->outputWarningsToStandardError();
    engine->setOutputWarningsToStandardError(false);
    row.reset();
    engine->setOutputWarningsToStandardError(logged);
}
