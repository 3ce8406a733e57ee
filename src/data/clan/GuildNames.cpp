/*
 * Checks a proposed clan name against the length limits in the shared settings and then against
 * the allowed characters, and reports the first rule that it breaks.
 */
#include "data/clan/GuildNames.h"

#include <algorithm>

#include "base/StringUtilities.h"
#include "base/Utf8.h"
#include "data/settings/SettingsDatabase.h"

int GuildNames::LengthOf(std::string_view text)
{
    const auto characters = Utf8::ToCodePoints(text);
    // Code points above 0xFFFF need a surrogate pair, so they are counted a second time: `a`
    // followed by U+1F600 gives 2 + 1 = 3.
    return int(std::ssize(characters) +
               std::ranges::count_if(characters, [](char32_t c) { return c > 0xFFFF; }));
}

std::optional<GuildActionResponse> GuildNames::FindProblem(std::string_view name)
{
    const auto &settings = SettingsDatabase::SharedSettings();
    if (LengthOf(name) > settings.GuildMaxCharacters)
        return GuildActionResponse::guild_name_too_long;
    if (LengthOf(name) < settings.GuildMinCharacters)
        return GuildActionResponse::guild_name_too_short;
    if (!StringUtilities::IsAlphaNumeric(name))
        return GuildActionResponse::guild_invalid_characters;
    return std::nullopt;
}
