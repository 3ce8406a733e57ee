#pragma once

#include <map>
#include <string>
#include <string_view>

#include "base/DateTime.h"

/// Remembers which accounts played on this device today, so that in production nobody plays with more
/// than a few of them at once.
namespace MultiLogDetector
{
inline constexpr auto FileName = "Logins.txt";
inline constexpr int MaxLoginsPerDay = 3;

using Emails = std::map<std::string, DateTime>; ///< in lower case, with the last sign-in in UTC

/// An account with the mode `Default` has entered the game.
void SaveEmailToFile(std::string_view email);
/// Whether it would be one account too many today.
bool ShouldBlockLogin(std::string_view email);
/// Whatever their date, until the next sign-in drops those of other days.
int GetSavedEmailsCount();

Emails ReadEmailsFromFile(const std::string &path);
void WriteEmailsToFile(const std::string &path, const Emails &emails);
Emails FilterEmailsByDate(const Emails &emails, DateTime date);
int CountUniqueEmailLoginsForCurrentDay(const Emails &emails);
} // namespace MultiLogDetector
