#pragma once

#include <string_view>

/// Where the game tells what players do. Nobody collects it.
namespace AnalyticsManager
{
inline void CreateAnalyticsEvent(std::string_view, std::string_view)
{
}
} // namespace AnalyticsManager
