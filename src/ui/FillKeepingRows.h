#pragma once

#include "ui/Rows.h"

/// Fills a list in which a click can remove the clicked row. Each remaining entry keeps its row object. So
/// `InputFilter` can detect that another row has moved under the pointer, and drops the second click of a
/// double click. `Row` needs a function `IsFor(entry)`.
template<class Row, class Entries, class... Fill>
void FillKeepingRows(Rows<Row> &rows, const Entries &entries, const Fill &...fill)
{
    size_t next = 0;
    for (const auto &entry : entries)
        for (size_t i = next; i < rows.Size(); ++i)
            if (rows[i].IsFor(entry)) {
                rows.Move(i, next++); // moved, not recreated, because the row may still be handling a click
                break;
            }
    rows.Fill(entries, fill...);
}
