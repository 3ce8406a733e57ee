/*
 * Takes apart chat messages of the form `[time] name: text` and derives a stable id from them.
 * `Split` and `SeenId` both build on the two extract functions, which search leniently; `Split`
 * then checks the result strictly.
 */
#include "state/chat/ChatText.h"

#include <QString>

namespace
{
constexpr std::string_view TimestampPattern = "[00:00:00]";

// `text` must not be longer than the pattern. A shorter text can match as a prefix, so the caller
// checks the length. Digits are not range-checked: `[99:99:99]` passes.
bool IsTimestamp(std::string_view text)
{
    for (size_t i = 0; i < text.size(); ++i)
        if (TimestampPattern[i] == '0' ? text[i] < '0' || text[i] > '9' : text[i] != TimestampPattern[i])
            return false;
    return true;
}

QString ToQString(std::string_view text)
{
    return QString::fromUtf8(text.data(), qsizetype(text.size()));
}
} // namespace

std::optional<std::string> ChatText::ExtractTimestamp(std::string_view message)
{
    for (size_t i = message.find('['); i < message.size(); i = message.find('[', i + 1)) {
        const auto candidate = message.substr(i, TimestampPattern.size());
        if (candidate.size() == TimestampPattern.size() && IsTimestamp(candidate))
            return std::string(candidate.substr(1, candidate.size() - 2));
    }
    return {};
}

std::string ChatText::ExtractPlayerNameFromMessage(std::string_view message)
{
    const auto text = ToQString(message);
    const auto textAfterTime = text.mid(text.indexOf(']') + 2); // After the space.
    // Without a colon `indexOf` returns -1, and `left(-1)` would return the whole text instead of
    // none.
    return textAfterTime.left(std::max<qsizetype>(0, textAfterTime.indexOf(':'))).toStdString();
}

ChatText::Parts ChatText::Split(const std::string &message)
{
    const auto time = ExtractTimestamp(message).value_or("");
    const auto name = ExtractPlayerNameFromMessage(message);
    // Rebuilds the expected beginning and compares it, because the timestamp may have been found
    // in the middle of the message.
    const auto start = '[' + time + "] " + name + ": ";
    if (time.empty() || name.empty() || !message.starts_with(start))
        return {.Text = message};
    return {time, name, message.substr(start.size())};
}

std::int32_t ChatText::Hash(std::string_view message)
{
    // Even and odd UTF-16 units feed separate sums, and unsigned arithmetic wraps on overflow. For
    // "a" (97) the first sum becomes 5381 * 33 ^ 97 = 177604, and the second stays 5381.
    std::uint32_t sums[] = {5381, 5381};
    int index = 0;
    for (const auto unit : ToQString(message)) {
        if (unit.isNull())
            break;
        auto &sum = sums[index++ % 2];
        sum = sum * 33 ^ unit.unicode();
    }
    return std::int32_t(sums[0] + sums[1] * 1566083941);
}

std::string ChatText::SeenId(std::string_view message)
{
    return ExtractPlayerNameFromMessage(message) + '-' + ExtractTimestamp(message).value_or("") + '-' +
           std::to_string(Hash(message));
}
