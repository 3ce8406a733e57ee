#pragma once

#include <algorithm>
#include <span>
#include <stdexcept>

namespace ArrayExtensions
{
/// Moves the element from `oldIndex` to `newIndex` and shifts the elements between them by one. Throws
/// std::out_of_range for an invalid index.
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

/// Moves an element, but does nothing if `newIndex` is the last index. Currently unused.
template<class T>
void ShiftElement(std::span<T> array, size_t oldIndex, size_t newIndex)
{
    if (newIndex + 1 < array.size())
        Move(array, oldIndex, newIndex);
}
} // namespace ArrayExtensions
