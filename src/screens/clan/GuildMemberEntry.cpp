#include "screens/clan/GuildMemberEntry.h"

#include "data/clan/GuildRecords.h"
#include "engine/LocalizationManager.h"
#include "screens/clan/GuildMemberPopup.h"
#include "state/player/PlayerData.h"
#include "ui/text/TimeText.h"

using LocalizationManager::GetLocalizedValue;

GuildMemberEntry::GuildMemberEntry(ViewModel *parent) : MemberRow(parent)
{
    WhileActive(button.OnClick, [this] { GuildMemberPopup::LoadAndOpen(memberName); });
}

void GuildMemberEntry::Setup(int number, const std::string &name, const GuildMember &member)
{
    memberName = name;
    auto line = std::to_string(number) + ". " + name;
    if (member.Rank != GuildRank::member)
        line += " - " + GetLocalizedValue(EnumName(member.Rank));
    if (!member.IsOnline)
        line +=
            " - " + GetLocalizedValue("guild_member_last_online", TimeText::HoursSince(member.LogoutTime));
    SetName(line);
    SetMark(member.IsOnline ? Mark::Online : Mark::Offline);
    button.SetInteractable(!PlayerData::IsOwnName(name));
    vaultAccess.SetVisible(member.HasVaultAccess || member.Rank == GuildRank::leader);
    ironman.SetVisible(member.GameMode == GameMode::Ironman);
}
