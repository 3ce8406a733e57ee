#pragma once

#include <functional>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <utility>
#include <vector>

/// A hash map that keeps its entries in insertion order, like the maps on the servers.
///
/// Lookups never insert: `At` throws for a missing key, `Find` returns `nullptr`. Returned references and
/// pointers are valid until an entry is added or removed.
template<class Key, class Value>
class OrderedMap
{
public:
    using Entry = std::pair<Key, Value>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries)
    {
        for (const auto &[key, value] : entries)
            Add(key, value);
    }

    /// Throws std::invalid_argument if the map already contains the key.
    Value &Add(Key key, Value value)
    {
        if (!indices.emplace(key, entries.size()).second)
            throw std::invalid_argument("The key is already in the map");
        return entries.emplace_back(std::move(key), std::move(value)).second;
    }

    /// Adds the entry, or replaces the value of an existing entry, which keeps its position.
    Value &Set(Key key, Value value)
    {
        if (auto *old = Find(key))
            return *old = std::move(value);
        return Add(std::move(key), std::move(value));
    }

    /// Takes linear time, because later entries move up. Returns false if the map does not contain the key.
    bool Remove(const Key &key)
    {
        const auto found = indices.find(key);
        if (found == indices.end())
            return false;
        const auto removedIndex = found->second;
        indices.erase(found);
        entries.erase(entries.begin() + std::ptrdiff_t(removedIndex));
        for (auto &[other, index] : indices)
            if (index > removedIndex)
                --index;
        return true;
    }

    void Clear()
    {
        entries.clear();
        indices.clear();
    }

    const Value *Find(const Key &key) const
    {
        const auto found = indices.find(key);
        return found == indices.end() ? nullptr : &entries[found->second].second;
    }
    Value *Find(const Key &key) { return const_cast<Value *>(std::as_const(*this).Find(key)); }

    const Value &At(const Key &key) const
    {
        if (const auto *value = Find(key))
            return *value;
        throw std::out_of_range("The key is not in the map");
    }
    Value &At(const Key &key) { return const_cast<Value &>(std::as_const(*this).At(key)); }

    bool Contains(const Key &key) const { return indices.contains(key); }
    size_t Size() const { return entries.size(); }
    bool IsEmpty() const { return entries.empty(); }

    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }
    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }

    friend bool operator==(const OrderedMap &left, const OrderedMap &right)
    {
        return left.entries == right.entries;
    }

private:
    std::vector<Entry> entries;
    std::unordered_map<Key, size_t> indices;
};
