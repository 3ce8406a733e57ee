#pragma once

#include "base/OrderedMap.h"

/// The value of that key, which is new if there was none.
template<class Key, class Value>
Value &Take(OrderedMap<Key, Value> &map, const Key &key)
{
    auto *value = map.Find(key);
    return value ? *value : map.Add(key, {});
}
