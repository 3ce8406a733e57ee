#pragma once

#include <deque>
#include <utility>

/// A queue of the newest `maxSize - 1` items.
template<class T>
class FixedQueue
{
public:
    explicit FixedQueue(int maxSize) : maxSize(maxSize) {}

    /// Adds an item. Returns the oldest item if it had to be removed, otherwise a default value.
    T Enqueue(T item)
    {
        items.push_back(std::move(item));
        if (int(items.size()) != maxSize)
            return T();
        T oldest = std::move(items.front());
        items.pop_front();
        return oldest;
    }

    size_t Size() const { return items.size(); }
    auto begin() const { return items.begin(); }
    auto end() const { return items.end(); }

private:
    std::deque<T> items;
    int maxSize;
};
