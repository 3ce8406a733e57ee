#pragma once

#include "base/Random.h"
#include "ui/Rows.h"

namespace RandomSiblingOrder
{
/// Shuffles the rows of a list, so that players cannot memorize their order. Currently unused.
template<class Row>
void RandomizeSiblingOrder(Rows<Row> &rows, Random &random)
{
    for (size_t left = rows.Size(); left > 1; --left)
        rows.Move(size_t(random.Next(int(left))), left - 1);
}
} // namespace RandomSiblingOrder
