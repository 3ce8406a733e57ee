#pragma once

#include "base/Random.h"
#include "ui/Rows.h"

/// Rows in an order that the player cannot learn by heart.
namespace RandomSiblingOrder
{
// Without a caller in the game.
template<class Row>
void RandomizeSiblingOrder(Rows<Row> &rows, Random &random)
{
    for (size_t left = rows.Size(); left > 1; --left)
        rows.Move(size_t(random.Next(int(left))), left - 1);
}
} // namespace RandomSiblingOrder
