#include "screens/combat/group/GroupCombatLootPopup.h"

#include "data/skilling/JobTask.h"
#include "ui/text/Markup.h"

void GroupMemberInfo::Setup(const std::string &username, const CombatTeam::GroupMemberInfoRaw &info)
{
    description.SetMarkup(
        Markup::Localized("group_member_info_text",
                          {username, info.DamageDealt, info.DamageTaken, info.Kills, info.LootCredits}));
    loot.Fill(info.LootedItems.Stacks());
}

GroupCombatLootPopup::GroupCombatLootPopup()
{
    KeepFresh([this] { Refresh(); }, changed);
}

void GroupCombatLootPopup::Setup(std::shared_ptr<CombatTeam> team)
{
    this->team = std::move(team);
    const auto tell = [this] { changed(); };
    deeds.Clear();
    deeds.Subscribe(this->team->OnPlayerDealtDamage, tell);
    deeds.Subscribe(this->team->OnPlayerTookDamage, tell);
    deeds.Subscribe(this->team->OnPlayerReceivedLoot, tell);
    deeds.Subscribe(this->team->OnPlayerReceivedKill, tell);
    deeds.Subscribe(this->team->OnPlayerReceivedLootCredit, tell);
    Refresh();
    Show();
}

void GroupCombatLootPopup::OnHidden()
{
    deeds.Clear();
    team.reset();
}

void GroupCombatLootPopup::Refresh()
{
    if (!team)
        return;
    groupMemberInfos.Fill(team->Members(), [this](GroupMemberInfo &panel, const CombatTeam::Member &member) {
        panel.Setup(member->Username, team->InfoOf(member->Username));
    });
    UpdateKeysUsedText();
}

void GroupCombatLootPopup::UpdateKeysUsedText()
{
    keysUsed.SetVisible(team->Task.IsBoss && team->LocalPlayerIsTeamLeader());
    keysUsed.SetMarkup(
        Markup::Localized("group_combat_info_keys_used", {team->TotalKills, team->YoinkProcs}));
}
