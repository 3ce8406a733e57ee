#pragma once

#include <string>

#include "base/Decimal.h"

/// Amounts in short.
namespace DecimalExtensions
{
/// `1.2K`, `1M`, `999.9B`: cut, not rounded, to one decimal place.
std::string ToKMB(const Decimal &number);
} // namespace DecimalExtensions
