#pragma once

#include <algorithm>
#include <span>
#include <stdexcept>

/// Moving single elements inside lists.
namespace ArrayExtensions
{
/// Moves the element and shifts those between by one place. Throws for a place outside the list.
template<class List>
void Move(List &&list, size_t oldIndex, size_t newIndex)
{
    if (oldIndex >= list.size() || newIndex >= list.size())
        throw std::out_of_range("No such place in the list");
    const auto from = list.begin() + std::ptrdiff_t(oldIndex);
    const auto to = list.begin() + std::ptrdiff_t(newIndex);
    if (to < from)
        std::rotate(to, from, from + 1);
    else
        std::rotate(from, from + 1, to + 1);
}

// Without a caller in the game.
/// The same, but a move to the last place is not made.
template<class T>
void ShiftElement(std::span<T> array, size_t oldIndex, size_t newIndex)
{
    if (newIndex + 1 < array.size())
        Move(array, oldIndex, newIndex);
}
} // namespace ArrayExtensions
