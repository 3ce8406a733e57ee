#pragma once

#include "base/Enum.h"
#include "base/Utf8.h"

/// Returns the translation key of an enumerator's display name, such as "mining" for `Skill::Mining`.
template<class E>
std::string EnumKey(E value)
{
    return Utf8::Lowercase(EnumName(value));
}
