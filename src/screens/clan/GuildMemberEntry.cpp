#include "screens/clan/GuildMemberEntry.h"

#include "base/NumericExtensions.h"
#include "data/clan/GuildRecords.h"
#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
std::string HoursSince(DateTime time)
{
    const std::chrono::duration<double, std::ratio<3600>> hours = GameTime::Now() - time;
    return std::to_string(int(std::floor(hours.count() + 0.5))); // halves go up
}
} // namespace

void GuildMemberEntry::Setup(int number, const std::string &name, const GuildMember &member)
{
    auto line = std::to_string(number) + ". " + name;
    if (member.Rank != GuildRank::member)
        line += " - " + GetLocalizedValue(EnumName(member.Rank));
    if (!member.IsOnline)
        line += " - " + GetLocalizedValue("guild_member_last_online", HoursSince(member.LogoutTime));
    SetName(line);
    SetMark(member.IsOnline ? Mark::Online : Mark::Offline);
    button.SetInteractable(false);
    vaultAccess.SetVisible(member.HasVaultAccess || member.Rank == GuildRank::leader);
    ironman.SetVisible(member.GameMode == GameMode::Ironman);
}
