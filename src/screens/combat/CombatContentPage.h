#pragma once

#include "screens/combat/CombatFightPageSolo.h"
#include "screens/combat/CombatPage.h"
#include "screens/combat/group/CombatFightPageGroup.h"
#include "screens/combat/group/GroupInvitationUI.h"
#include "screens/skilling/ContentPageTasks.h"

/// The combat page: the monsters by zone, the lobby of the selected monster, or the current fight.
class CombatContentPage : public ContentPageTasks
{
    VIEW_MODEL(CombatContentPage)
    WIDGET(monsterList)
    WIDGET(viewOpenLobbies)
    CHILD(GroupInvitationUI, invitations)
    CHILD(CombatPage, lobby)
    CHILD(CombatFightPageSolo, fight)
    CHILD(CombatFightPageGroup, groupFight)

public:
    explicit CombatContentPage(ViewModel *parent);

    /// Opens the monster's lobby, like a click on the monster's tile. Shows an error if the player is already
    /// fighting or in a group's lobby.
    void GoToMonster(std::string_view monsterName) { OpenMonster(FindTileByName(monsterName)); }
    void GoToMonster(const JobTask &monster) { OpenMonster(FindTile(monster.TaskId)); }
    /// Returns the index of the combat zone that is shown, which is also the zone's id. Returns -1 while the
    /// list of monsters is hidden.
    int GetCurrentlyViewedCombatZoneId();

    /// Returns the index of the monster's zone, or 0 if it has none. Currently unused.
    int GetTabIndexOfMonster(std::string_view monsterName) const;

protected:
    void OnShown() override;
    void OnHidden() override;
    UITask *MakeTile(TaskPanel &panel, const JobTask &task) override;

private:
    void ShowState();
    void OnViewOpenLobbiesButtonPressed();
    UITask *FindTileByName(std::string_view monsterName) const;
    int ZoneOf(const UITask *tile) const;
    void OpenMonster(const UITask *monster);

    Subscriptions subscriptions;
};
