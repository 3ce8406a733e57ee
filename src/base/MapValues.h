#pragma once

#include "base/OrderedMap.h"

/// The value of that key, or else the other one: `ValueOr(player.Kills, type)` is 0 for who never won.
template<class Key, class Value>
Value ValueOr(const OrderedMap<Key, Value> &map, const std::type_identity_t<Key> &key,
              const std::type_identity_t<Value> &otherwise = {})
{
    const auto *value = map.Find(key);
    return value ? *value : otherwise;
}

/// The value of that key, which is new and empty if there was none: `++FindOrAdd(player.Kills, type)`.
template<class Key, class Value>
Value &FindOrAdd(OrderedMap<Key, Value> &map, const std::type_identity_t<Key> &key)
{
    auto *value = map.Find(key);
    return value ? *value : map.Add(key, {});
}
