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
    const auto notifyChanged = [this] { changed(); };
    teamEvents.Clear();
    teamEvents.Subscribe(this->team->OnPlayerDealtDamage, notifyChanged);
    teamEvents.Subscribe(this->team->OnPlayerTookDamage, notifyChanged);
    teamEvents.Subscribe(this->team->OnPlayerReceivedLoot, notifyChanged);
    teamEvents.Subscribe(this->team->OnPlayerReceivedKill, notifyChanged);
    teamEvents.Subscribe(this->team->OnPlayerReceivedLootCredit, notifyChanged);
    Refresh();
    Show();
}

void GroupCombatLootPopup::OnHidden()
{
    teamEvents.Clear();
    team.reset();
}

void GroupCombatLootPopup::Refresh()
{
    if (!team)
        return;
    groupMemberInfos.Fill(team->Members(), [this](GroupMemberInfo &panel, const CombatTeam::Member &member) {
        panel.Setup(member->Username, team->StatisticsOf(member->Username));
    });
    UpdateKeysUsedText();
}

void GroupCombatLootPopup::UpdateKeysUsedText()
{
    keysUsed.SetVisible(team->Task.IsBoss && team->LocalPlayerIsTeamLeader());
    keysUsed.SetMarkup(
        Markup::Localized("group_combat_info_keys_used", {team->TotalKills, team->YoinkProcs}));
}
