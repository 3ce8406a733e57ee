#pragma once

#include <QByteArray>

#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "engine/Routine.h"

/// Reads the game's texts, "Localizations.csv": the key in the first column, then one column for each
/// language.
namespace CsvLoader
{
using Table = std::map<std::string, std::string, std::less<>>;

/// The texts that the game brings along, as they lie in the program.
QByteArray Localizations();
void Initialize(QByteArray texts);

/// The column whose header contains the name, read on another thread. Empty, with an error in the log,
/// when there is none.
Routine<Table> GetDictionaryValues(std::string attributeId);
bool HasColumn(std::string_view attributeId);

std::optional<Table> ReadColumn(const QByteArray &texts, std::string_view attributeId);
} // namespace CsvLoader
