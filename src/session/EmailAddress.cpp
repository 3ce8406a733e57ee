#include "session/EmailAddress.h"

#include <QUrl>

#include <algorithm>

namespace
{
bool IsLetter(char character)
{
    return (character >= 'a' && character <= 'z') || (character >= 'A' && character <= 'Z');
}

bool IsDigit(char character)
{
    return character >= '0' && character <= '9';
}

bool IsLetterOrDigit(char character)
{
    return IsLetter(character) || IsDigit(character);
}

/// Returns true if the text consists of letters, digits and the characters in `allowedCharacters`, and begins
/// and ends with a letter or digit.
bool IsWord(std::string_view text, std::string_view allowedCharacters)
{
    return !text.empty() && IsLetterOrDigit(text.front()) && IsLetterOrDigit(text.back()) &&
           std::ranges::all_of(text, [&](char character) {
               return IsLetterOrDigit(character) ||
                      allowedCharacters.find(character) != allowedCharacters.npos;
           });
}

bool IsLocalPart(std::string_view name)
{
    if (name.starts_with('"'))
        return name.size() > 2 && name.ends_with('"');
    return IsWord(name, ".!#$%&'*+/=?^{}|~_-`") && name.find("..") == name.npos;
}

/// Removes the text up to the next dot and returns it without the dot.
std::string_view ConsumeLabel(std::string_view &text)
{
    const auto label = text.substr(0, text.find('.'));
    text.remove_prefix(std::min(label.size() + 1, text.size()));
    return label;
}

bool IsBracketedIpAddress(std::string_view domain)
{
    if (!domain.starts_with('[') || !domain.ends_with(']') || std::ranges::count(domain, '.') != 3)
        return false;
    domain = domain.substr(1, domain.size() - 2);
    for (int group = 0; group < 4; ++group) {
        const auto digits = ConsumeLabel(domain);
        if (digits.empty() || digits.size() > 3 || !std::ranges::all_of(digits, IsDigit))
            return false;
    }
    return true;
}

bool IsDomain(std::string_view domain)
{
    if (domain.find('.') == domain.npos)
        return false;
    while (domain.find('.') != domain.npos) {
        const auto label = ConsumeLabel(domain);
        if (label.size() < 2 || !IsWord(label, "-_"))
            return false;
    }
    return domain.size() >= 2 && domain.size() <= 6 && std::ranges::all_of(domain, IsLetter);
}

/// Converts an internationalised domain to its ASCII form (Punycode). Returns an empty text if the domain is
/// invalid.
std::string ToAsciiDomain(std::string_view domain)
{
    const auto isAscii = [](char character) { return static_cast<unsigned char>(character) < 128; };
    if (std::ranges::all_of(domain, isAscii))
        return std::string(domain);
    return QUrl::toAce(QString::fromUtf8(domain.data(), qsizetype(domain.size()))).toStdString();
}
} // namespace

bool IsEmailAddress(std::string_view text)
{
    const auto quoteEnd = text.starts_with('"') ? text.rfind("\"@") : text.npos;
    const auto at = quoteEnd == text.npos ? text.find('@') : quoteEnd + 1;
    if (at == text.npos)
        return false;
    const auto domain = ToAsciiDomain(text.substr(at + 1));
    return IsLocalPart(text.substr(0, at)) && (IsBracketedIpAddress(domain) || IsDomain(domain));
}
