/*
 * Converts a saved account to JSON and back, and turns unusable text into an empty result instead
 * of an exception.
 */
#include "screens/lobby/LobbyProfile.h"

#include "base/DateTime.h"
#include "base/Log.h"
#include "base/Record.h"

TOLERANT_RECORD(LobbyProfile, Username, Password, Email, LoginTimeTicks)

std::string LobbyProfile::ToJson() const
{
    return WriteRecord(*this);
}

std::optional<LobbyProfile> LobbyProfile::FromJson(std::string_view text)
{
    // Blank text counts as no profile and is not logged as an error.
    if (text.find_first_not_of(" \t\r\n") == text.npos)
        return {};
    try {
        auto profile = ReadRecord<LobbyProfile>(ParseJson(text));
        if (profile.Email.empty())
            throw JsonError("It has no e-mail");
        // Rejects ticks outside the range of `DateTime`, since the entry later builds a date from
        // them.
        if (profile.LoginTimeTicks < 0 || profile.LoginTimeTicks > DateTime::MaxTicks)
            throw JsonError("Its time is no time");
        return profile;
    } catch (const JsonError &error) {
        Log::Error(std::string("Exception parsing LobbyProfile: ") + error.what());
        return {};
    }
}
