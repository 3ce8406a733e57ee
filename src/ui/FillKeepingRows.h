#pragma once

#include "ui/Rows.h"

/// Fills a list out of which a press on a row can take that row. The others stay with their entries: else the
/// second press of a double click would hit the next one. Each row can say whether it `IsFor` an entry.
template<class Row, class Entries, class... Fill>
void FillKeepingRows(Rows<Row> &rows, const Entries &entries, const Fill &...fill)
{
    size_t next = 0;
    for (const auto &entry : entries)
        for (size_t i = next; i < rows.Size(); ++i)
            if (rows[i].IsFor(entry)) {
                rows.Move(i, next++); // and destroys none, since the press may still be dealt with there
                break;
            }
    rows.Fill(entries, fill...);
}
