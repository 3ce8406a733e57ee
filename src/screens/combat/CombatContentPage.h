#pragma once

#include "screens/combat/CombatFightPageSolo.h"
#include "screens/combat/CombatPage.h"
#include "screens/combat/group/CombatFightPageGroup.h"
#include "screens/combat/group/GroupInvitationUI.h"
#include "screens/skilling/ContentPageTasks.h"

/// The monsters, zone by zone; in their place the lobby of the chosen one, or the fight with it.
class CombatContentPage : public ContentPageTasks
{
    SCREEN(CombatContentPage)
    WIDGET(zones)
    WIDGET(viewOpenLobbies)
    CHILD(GroupInvitationUI, invitations)
    CHILD(CombatPage, lobby)
    CHILD(CombatFightPageSolo, fight)
    CHILD(CombatFightPageGroup, groupFight)

public:
    explicit CombatContentPage(Screen *parent);

    /// For features that send the player to a monster: opens this page and does what a press on its tile
    /// does. Refuses while he fights, and tells him.
    void GoToMonster(std::string_view monsterName) { GoTo(FindTileByName(monsterName)); }
    void GoToMonster(const JobTask &monster) { GoTo(FindTile(monster.TaskId)); }
    /// -1 while the player looks at none.
    int GetCurrentlyViewedCombatZoneId();

    // Without a caller in the game.
    /// The zone in which a monster lives; 0 for one that lives in none.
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
    void GoTo(const UITask *monster);

    Subscriptions whileHidden;
};
