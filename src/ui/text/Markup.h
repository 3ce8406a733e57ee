#pragma once

#include <QString>

#include <string>
#include <string_view>

/// The tags that the game's own texts may use: <br>, <b>, <color=…>, <size=…> and <sprite=…>. Anything
/// else that looks like a tag is shown as it stands.
namespace Markup
{
/// What Qt's styled text shows as meant here. A text without tags comes back as it is.
QString ToStyledText(const QString &marked);
/// The words alone, as a screen reader says them.
QString ToPlainText(const QString &marked);

/// Makes players' words safe inside a text with tags.
std::string Escape(std::string_view words);
} // namespace Markup
