#pragma once

#include "base/Subscriptions.h"
#include "screens/inventory/ItemTile.h"
#include "state/combat/CombatTeam.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// The entry of one group member, with damage, kills and loot.
class GroupMemberInfo : public ViewModel
{
    VIEW_MODEL(GroupMemberInfo)
    WIDGET(description)
    ROWS(ItemTile, loot)

public:
    explicit GroupMemberInfo(ViewModel *parent) : ViewModel(parent) {}

    void Setup(const std::string &username, const CombatTeam::GroupMemberInfoRaw &info);
};

/// The loot, damage and kills of each group member, updated during the fight and shown as a summary
/// afterwards.
class GroupCombatLootPopup : public BaseHardPopup
{
    VIEW_MODEL(GroupCombatLootPopup)
    ROWS(GroupMemberInfo, groupMemberInfos)
    WIDGET(keysUsed) ///< visible to the group leader in a fight against a boss

public:
    GroupCombatLootPopup();

    void Setup(std::shared_ptr<CombatTeam> team);

protected:
    void OnHidden() override;

private:
    void Refresh();
    void UpdateKeysUsedText();

    std::shared_ptr<CombatTeam> team;
    Subscriptions teamEvents;
    Event<> changed;
};
