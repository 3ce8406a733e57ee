#pragma once

#include <string>

/// The practice server's game data: a small game in which everything that the real one has occurs.
namespace SampleData
{
/// In the form of the web API.
std::string Text();
/// Fills the databases with it. Throws when it does not fit them.
void Load();
} // namespace SampleData
