#pragma once

#include <string>

#include "base/Decimal.h"

namespace DecimalExtensions
{
/// Shortens a number to `1.2K`, `1M` or `999.9B`. Further decimal places are cut off, not rounded.
std::string ToKMB(const Decimal &number);
} // namespace DecimalExtensions
