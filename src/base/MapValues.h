#pragma once

#include "base/OrderedMap.h"

/// Returns the value for the key, or the default value if the map does not contain the key.
template<class Key, class Value>
Value ValueOr(const OrderedMap<Key, Value> &map, const std::type_identity_t<Key> &key,
              const std::type_identity_t<Value> &defaultValue = {})
{
    const auto *value = map.Find(key);
    return value ? *value : defaultValue;
}

/// Returns the value for the key. Adds a default value first if the map does not contain the key.
template<class Key, class Value>
Value &FindOrAdd(OrderedMap<Key, Value> &map, const std::type_identity_t<Key> &key)
{
    auto *value = map.Find(key);
    return value ? *value : map.Add(key, {});
}
