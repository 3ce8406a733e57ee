/*
 * Extracts one language's texts from CSV data. `Initialize` must store the data before `HasColumn`
 * or `GetDictionaryValues` can find a language. The latter hands `ReadColumn` to a worker thread,
 * which finds the column in the header and then splits row after row into views, copying just the
 * key and the text.
 */
#include "engine/CsvLoader.h"

#include <QResource>

#include <algorithm>
#include <vector>

#include "base/Log.h"
#include "engine/RunOnWorkerThread.h"

namespace
{
QByteArray texts;

std::string_view View(const QByteArray &bytes)
{
    return {bytes.data(), size_t(bytes.size())};
}

// Cuts the first row off `rest`. Quotes are not considered, so a cell must not contain a line
// break. The last row may lack one, which is why both positions are limited to the size.
std::string_view ConsumeRow(std::string_view &rest)
{
    const auto end = std::min(rest.find('\n'), rest.size());
    const auto row = rest.substr(0, end);
    rest.remove_prefix(std::min(end + 1, rest.size()));
    return row;
}

std::optional<size_t> FindColumn(std::string_view texts, std::string_view language)
{
    auto header = ConsumeRow(texts);
    for (size_t column = 0;; ++column) {
        const auto end = std::min(header.find(','), header.size());
        // A part of the header cell is enough for a match, and the first matching column wins.
        if (header.substr(0, end).find(language) != header.npos)
            return column;
        if (end == header.size())
            return {};
        header.remove_prefix(end + 1);
    }
}

/// Writes the first `count` cells of a CSV row into `cells`. A comma is a separator if it is followed by an
/// even number of quotes.
void SplitRow(std::string_view row, size_t count, std::vector<std::string_view> &cells)
{
    cells.clear();
    // In `a,"b,c"`, two quotes follow the first comma, so it separates cells. One follows the
    // second comma, so it belongs to the text.
    auto quotesAfter = std::ranges::count(row, '"');
    size_t start = 0;
    for (size_t i = 0; i < row.size(); ++i) {
        if (row[i] == '"')
            --quotesAfter;
        if (row[i] != ',' || quotesAfter % 2 != 0)
            continue;
        cells.push_back(row.substr(start, i - start));
        if (cells.size() == count)
            return;
        start = i + 1;
    }
    cells.push_back(row.substr(start));
}

// Removes leading spaces and then every quote, including doubled ones within the text.
std::string Unquote(std::string_view cell)
{
    std::string text(cell.substr(std::min(cell.find_first_not_of(" \""), cell.size())));
    std::erase(text, '"');
    return text;
}
} // namespace

QByteArray CsvLoader::Localizations()
{
    const QResource resource(":/Localizations.csv");
    if (!resource.isValid())
        Log::Error("The game's texts are missing");
    // `fromRawData` does not copy, so the array points directly at the resource's data.
    return QByteArray::fromRawData(reinterpret_cast<const char *>(resource.data()), resource.size());
}

void CsvLoader::Initialize(QByteArray texts)
{
    ::texts = std::move(texts);
}

bool CsvLoader::HasColumn(std::string_view language)
{
    return FindColumn(View(texts), language).has_value();
}

Routine<CsvLoader::Table> CsvLoader::GetDictionaryValues(std::string language)
{
    // The lambda owns copies of both values, so it does not depend on the global `texts` while it
    // runs.
    auto table =
        co_await RunOnWorkerThread([texts = texts, language] { return ReadColumn(texts, language); });
    if (!table)
        Log::Error("The game's texts have no column for " + language);
    co_return std::move(table).value_or(Table());
}

std::optional<CsvLoader::Table> CsvLoader::ReadColumn(const QByteArray &texts, std::string_view language)
{
    auto rows = View(texts);
    const auto column = FindColumn(rows, language);
    if (!column)
        return {};
    Table table;
    std::vector<std::string_view> cells;
    while (!rows.empty()) {
        SplitRow(ConsumeRow(rows), *column + 1, cells);
        // Skips rows that are too short to have this column. `try_emplace` keeps the first text if
        // a key occurs twice.
        if (cells.size() > *column)
            table.try_emplace(Unquote(cells.front()), Unquote(cells[*column]));
    }
    return table;
}
