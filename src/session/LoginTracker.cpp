#include "session/LoginTracker.h"

#include <algorithm>

#include "base/Log.h"
#include "base/RSAManager.h"
#include "base/Record.h"
#include "engine/Application.h"
#include "engine/DeploymentConfig.h"
#include "engine/GameTime.h"
#include "engine/Preferences.h"
#include "session/NetworkClient.h"

namespace
{
constexpr auto LoginDateKey = "login_date";
constexpr auto LoginCountKey = "login_count";
constexpr auto LoggedUsersKey = "logged_users";
constexpr auto ReportedKey = "susaction_performed";
constexpr int SuspiciousLoginCount = 10;

using Usernames = std::vector<std::string>;

void CheckAndResetLoginCountIfNeeded()
{
    const auto today = GameTime::Now().ToLocal().ToIso().substr(0, 10);
    if (Preferences::GetString(LoginDateKey) == today)
        return;
    Preferences::SetString(LoginDateKey, today);
    Preferences::SetInt(LoginCountKey, 0);
    Preferences::SetString(LoggedUsersKey, "");
    Preferences::DeleteKey(ReportedKey);
}

Usernames GetLoggedUsers()
{
    const auto text = Preferences::GetString(LoggedUsersKey);
    return text.empty() ? Usernames() : ReadRecord<Usernames>(ParseJson(text));
}

void SaveLoggedUsers(const Usernames &users)
{
    Preferences::SetString(LoggedUsersKey, WriteRecord(users));
}

void ReportSuspiciousDevice()
{
    const auto device =
        RSAManager::EncryptString(Application::DeviceId(), ActiveDeployment()->ServerPublicKey);
    NetworkClient::SendData(SuspiciousUserMessage{.EncryptedDeviceId = device});
    Preferences::SetInt(ReportedKey, 1);
}

void CountLogin(const std::string &username)
{
    Preferences::Refresh();
    CheckAndResetLoginCountIfNeeded();
    auto users = GetLoggedUsers();
    if (std::ranges::count(users, username) > 0)
        return;
    users.push_back(username);
    SaveLoggedUsers(users);
    const int count = Preferences::GetInt(LoginCountKey) + 1;
    Preferences::SetInt(LoginCountKey, count);
    if (count >= SuspiciousLoginCount && !Preferences::HasKey(ReportedKey))
        ReportSuspiciousDevice();
}
} // namespace

void LoginTracker::OnUserLogin(const std::string &username)
{
    Log::Guard([&] { CountLogin(username); });
}
