#pragma once

#include <QString>

#include <concepts>
#include <string>
#include <string_view>
#include <vector>

struct Item;

/// The tags that the game's own texts may use: <br>, <b>, <color=…>, <size=…> and <sprite=…>. Anything
/// else that looks like a tag is shown as it stands.
namespace Markup
{
/// What Qt's styled text shows as meant here. A text without tags comes back as it is.
QString ToStyledText(const QString &marked);
/// The words alone, as a screen reader says them.
QString ToPlainText(const QString &marked);

/// Marks a text as the game's own, whose tags count. Never for what a player or a server wrote.
struct Own : std::string {
    explicit Own(std::string markup) : std::string(std::move(markup)) {}
};

/// Makes players' words safe inside a text with tags.
Own Escape(std::string_view words);

/// What goes into a place {0} of a text. Words are escaped, unless they are marked as `Own`.
struct Value {
    std::string Text;

    Value(const char *words) : Text(Escape(words)) {}
    Value(std::string_view words) : Text(Escape(words)) {}
    Value(const std::string &words) : Text(Escape(words)) {}
    Value(Own markup) : Text(std::move(markup)) {}
    /// Its name, with the icons of the player's enchantments.
    Value(const Item &item);
    /// Without separators; `NumberFormat::Grouped` has them.
    Value(std::integral auto number) : Text(std::to_string(number)) {}
};
using Values = std::vector<Value>;

/// The text of a key with values in its places: `title.SetMarkup(Markup::Localized("profile_of", {name}))`.
Own Localized(std::string_view key, const Values &values = {});
} // namespace Markup
