#pragma once

#include "base/Enum.h"
#include "base/Utf8.h"

/// The key of the text that tells players a member's name: "mining" for `Skill::Mining`.
template<class E>
std::string EnumKey(E value)
{
    return Utf8::Lowercase(EnumName(value));
}
