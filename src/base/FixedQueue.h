#pragma once

#include <deque>
#include <utility>

/// Remembers the latest items, one fewer than its size: a queue of 3 holds two.
template<class T>
class FixedQueue
{
public:
    explicit FixedQueue(int maxSize) : maxSize(maxSize) {}

    /// Answers the oldest item when it had to make room, else a default value.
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
