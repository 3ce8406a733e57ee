#pragma once

#include <QByteArray>

#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "engine/Routine.h"

/// Reads the translations from "Localizations.csv". The first column contains the keys, and there is one
/// column per language.
namespace CsvLoader
{
using Table = std::map<std::string, std::string, std::less<>>;

/// Returns the content of "Localizations.csv": the game's texts, with one column for each language.
QByteArray Localizations();
void Initialize(QByteArray texts);

/// Reads the texts of a language, such as "German", on a worker thread. If there is no column for the
/// language, logs an error and returns an empty table.
Routine<Table> GetDictionaryValues(std::string language);
bool HasColumn(std::string_view language);

std::optional<Table> ReadColumn(const QByteArray &texts, std::string_view language);
} // namespace CsvLoader
