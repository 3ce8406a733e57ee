#pragma once

#include <QString>

#include <concepts>
#include <string>
#include <string_view>
#include <vector>

struct Item;

/// The tags that the game's own texts may contain: <br>, <b>, <color=…>, <size=…> and <sprite=…>. Everything
/// else that looks like a tag is shown as plain text.
namespace Markup
{
/// Converts the game's tags to Qt's styled text. A text without tags is returned unchanged.
QString ToStyledText(const QString &markup);
/// Removes the tags, for screen readers.
QString ToPlainText(const QString &markup);

/// One of the game's own texts, in which tags are interpreted. Never use it for text from players or from the
/// server.
struct TrustedText : std::string {
    explicit TrustedText(std::string markup) : std::string(std::move(markup)) {}
};

/// Escapes a text, so that it can be inserted into a text with tags.
TrustedText Escape(std::string_view text);

/// The value of a placeholder such as {0} in a localized text. Strings are escaped, unless they are
/// `TrustedText`.
struct Value {
    std::string Text;

    Value(const char *text) : Text(Escape(text)) {}
    Value(std::string_view text) : Text(Escape(text)) {}
    Value(const std::string &text) : Text(Escape(text)) {}
    Value(TrustedText markup) : Text(std::move(markup)) {}
    /// The item's name, with icons for the player's enchantments.
    Value(const Item &item);
    /// The number without separators. For separators, use `NumberFormat::Grouped`.
    Value(std::integral auto number) : Text(std::to_string(number)) {}
};
using Values = std::vector<Value>;

/// Returns the text for a key, with values for its placeholders:
/// `title.SetMarkup(Markup::Localized("profile_of", {name}))`.
TrustedText Localized(std::string_view key, const Values &values = {});
} // namespace Markup
