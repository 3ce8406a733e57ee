#pragma once

#include <optional>
#include <string_view>

#include "data/Enums.h"

/// What a clan may be called, and how long the words may be that players send about it.
namespace GuildNames
{
/// In the units of the game's servers, in which most signs of later scripts and all emojis count twice.
int LengthOf(std::string_view text);

/// Why a new clan cannot have that name, or nothing. Whether it is taken, only the server knows.
std::optional<GuildActionResponse> FindProblem(std::string_view name);

/// Applications travel with every member's login data, all in one message.
inline constexpr int MaxApplicationLength = 200;
inline constexpr int MaxRecruitmentMessageLength = 100;
inline constexpr int MaxBulletinLength = 500;
/// Of the clan's room at the outside chat service.
inline constexpr int MaxInvitationCodeLength = 20;
} // namespace GuildNames
