#pragma once

#include <optional>
#include <string_view>

#include "messages/MessageNames.h"

/// What this device has last shown of a clan's board, in a file for each clan.
namespace BulletinBoard
{
inline constexpr std::string_view BulletinInfoFileName = "saved_bulletin_info.json";

/// Also true when nothing was saved, or the file is broken.
bool HasBulletinInfoChanged(const std::string &clanName, const GuildBulletinBoardInfoMessage &newMessage);
std::optional<GuildBulletinBoardInfoMessage> LoadBulletinInfo(const std::string &clanName);
void SaveBulletinInfo(const std::string &clanName, const GuildBulletinBoardInfoMessage &message);
} // namespace BulletinBoard
