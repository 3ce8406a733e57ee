#pragma once

#include <optional>
#include <string_view>

#include "data/Enums.h"

/// Rules for clan names, and length limits for the texts that players write about a clan.
namespace GuildNames
{
/// The length in UTF-16 code units, as the server counts it. An emoji counts as two.
int LengthOf(std::string_view text);

/// The reason why a new clan cannot have the name; `std::nullopt` if the name is valid. Only the server can
/// check whether the name is taken.
std::optional<GuildActionResponse> FindProblem(std::string_view name);

/// The limit for applications to a clan. It is low, because the login data of every member contains all
/// applications and is sent as a single message.
inline constexpr int MaxApplicationLength = 200;
inline constexpr int MaxRecruitmentMessageLength = 100;
inline constexpr int MaxBulletinLength = 500;
/// The limit for the invitation code of the clan's room at an external chat service.
inline constexpr int MaxInvitationCodeLength = 20;
} // namespace GuildNames
