#pragma once

#include "base/Subscriptions.h"
#include "screens/inventory/ItemTile.h"
#include "state/combat/CombatTeam.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// What one member has done for his group, and won.
class GroupMemberInfo : public Screen
{
    SCREEN(GroupMemberInfo)
    WIDGET(description)
    ROWS(ItemTile, loot)

public:
    explicit GroupMemberInfo(Screen *parent) : Screen(parent) {}

    void Setup(const std::string &username, const CombatTeam::GroupMemberInfoRaw &info);
};

/// Who has done what in a group's fight: live while it goes on, and as its summary.
class GroupCombatLootPopup : public BaseHardPopup
{
    SCREEN(GroupCombatLootPopup)
    ROWS(GroupMemberInfo, groupMemberInfos)
    WIDGET(keysUsed) ///< by a leader against a boss

public:
    GroupCombatLootPopup();

    void Setup(std::shared_ptr<CombatTeam> team);

protected:
    void OnHidden() override;

private:
    void Refresh();
    void UpdateKeysUsedText();

    std::shared_ptr<CombatTeam> team;
    Subscriptions deeds;
    Event<> changed;
};
