#include "session/MultiLogDetector.h"

#include <algorithm>
#include <sstream>

#include "base/Utf8.h"
#include "engine/DeploymentConfig.h"
#include "engine/GameTime.h"
#include "engine/PersistentData.h"

namespace
{
bool IsProduction()
{
    const auto *deployment = ActiveDeployment();
    return deployment && deployment->Target == DeploymentTarget::Production;
}

/// Formats a time like `2025-03-01 12:00:00`.
std::string FormatTime(DateTime time)
{
    auto text = time.ToIso().substr(0, 19);
    text[10] = ' ';
    return text;
}

std::optional<DateTime> ReadTime(std::string text)
{
    if (text.size() != 19 || text[10] != ' ')
        return {};
    text[10] = 'T';
    return DateTime::FromIso(text);
}
} // namespace

void MultiLogDetector::SaveEmailToFile(std::string_view email)
{
    if (!IsProduction() || email.empty())
        return;
    auto emails = ReadEmailsFromFile(FileName);
    emails[Utf8::Lowercase(email)] = GameTime::Now();
    WriteEmailsToFile(FileName, emails);
}

bool MultiLogDetector::ShouldBlockLogin(std::string_view email)
{
    if (!IsProduction())
        return false;
    const auto emails = ReadEmailsFromFile(FileName);
    return !emails.contains(Utf8::Lowercase(email)) &&
           CountUniqueEmailLoginsForCurrentDay(emails) >= MaxLoginsPerDay;
}

int MultiLogDetector::GetSavedEmailsCount()
{
    return int(ReadEmailsFromFile(FileName).size());
}

MultiLogDetector::LastSignInTimes MultiLogDetector::ReadEmailsFromFile(const std::string &path)
{
    LastSignInTimes emails;
    std::istringstream lines(PersistentData::Read(path).value_or(""));
    for (std::string line; std::getline(lines, line);) {
        // Searches for the last separator, because the e-mail address may also contain a `|`.
        const auto separator = line.rfind('|');
        if (separator == line.npos)
            continue;
        if (const auto time = ReadTime(line.substr(separator + 1)))
            emails[line.substr(0, separator)] = *time;
    }
    return emails;
}

void MultiLogDetector::WriteEmailsToFile(const std::string &path, const LastSignInTimes &emails)
{
    std::string text;
    for (const auto &[email, time] : FilterEmailsByDate(emails, GameTime::Now()))
        if (email.find_first_of("\r\n") == email.npos)
            text += email + '|' + FormatTime(time) + '\n';
    PersistentData::Write(path, text);
}

MultiLogDetector::LastSignInTimes MultiLogDetector::FilterEmailsByDate(const LastSignInTimes &emails,
                                                                       DateTime date)
{
    LastSignInTimes matching;
    std::ranges::copy_if(emails, std::inserter(matching, matching.end()),
                         [&](const auto &entry) { return entry.second.Date() == date.Date(); });
    return matching;
}

int MultiLogDetector::CountUniqueEmailLoginsForCurrentDay(const LastSignInTimes &emails)
{
    return int(FilterEmailsByDate(emails, GameTime::Now()).size());
}
