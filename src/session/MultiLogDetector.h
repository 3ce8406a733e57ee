#pragma once

#include <map>
#include <string>
#include <string_view>

#include "base/DateTime.h"

/// Detects players who sign in with many accounts: saves which accounts have played on this device today. In
/// production, limits their number per day.
namespace MultiLogDetector
{
inline constexpr auto FileName = "Logins.txt";
inline constexpr int MaxLoginsPerDay = 3;

/// Maps e-mail addresses in lowercase to the time of their last sign-in in UTC.
using LastSignInTimes = std::map<std::string, DateTime>;

/// Saves that an account has entered the game. Call it only for accounts with the game mode `Default`.
void SaveEmailToFile(std::string_view email);
/// Returns whether `MaxLoginsPerDay` other accounts have already signed in on this device today.
bool ShouldBlockLogin(std::string_view email);
/// Returns the number of saved accounts. Includes accounts from earlier days until the next sign-in removes
/// them.
int GetSavedEmailsCount();

LastSignInTimes ReadEmailsFromFile(const std::string &path);
void WriteEmailsToFile(const std::string &path, const LastSignInTimes &emails);
LastSignInTimes FilterEmailsByDate(const LastSignInTimes &emails, DateTime date);
int CountUniqueEmailLoginsForCurrentDay(const LastSignInTimes &emails);
} // namespace MultiLogDetector
