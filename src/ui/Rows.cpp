#include "ui/Rows.h"

#include <QQmlEngine>

void RowsModel::Discard(std::unique_ptr<ViewModel> row)
{
    auto *engine = qobject_cast<QQmlEngine *>(qjsEngine(row.get()));
    if (!engine)
        return;
    // Silences Qt's warnings while the row is destroyed. Qt destroys the row's view a little later, and each
    // binding of the view would log a warning about the missing row.
    const QSignalBlocker signalBlocker(engine);
    const bool printsWarnings = engine->outputWarningsToStandardError();
    engine->setOutputWarningsToStandardError(false);
    row.reset();
    engine->setOutputWarningsToStandardError(printsWarnings);
}
