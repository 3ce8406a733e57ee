#pragma once

#include "data/combat/LootBag.h"
#include "screens/inventory/ItemInfo.h"
#include "screens/inventory/ItemTile.h"
#include "screens/tutorial/TutorialUninteractableHighlight.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/Toggle.h"

/// A stack of loot. A press collects all of it.
class CombatLootEntry : public ItemTile
{
public:
    explicit CombatLootEntry(Screen *parent);

    bool IsFor(const ItemChange &stack) const { return Item() && Item()->ItemId == stack.ItemId; }

protected:
    void OnShown() override;
    void OnHidden() override;

private:
    TutorialUninteractableHighlight highlight{square};
};

/// The loot that waits to be collected, and what the fight has brought so far.
class CombatLootPopup : public BaseHardPopup
{
    SCREEN(CombatLootPopup)
    WIDGET(header)
    ROWS(CombatLootEntry, lootedItems)
    WIDGET(collectAll)
    CONTROL(Toggle, autoLoot)
    WIDGET(kills)
    WIDGET(damageTaken)
    WIDGET(fightDuration)
    ROWS(ItemInfo, totalLoot)
    WIDGET(viewGroupInfo) ///< in a group, in place of all that was found

public:
    CombatLootPopup();

protected:
    void OnShown() override;

private:
    void SetupLoot();
    void SetupHistoricalData();
    void ShowDuration();
    void OnCollectAllButtonPressed();
    bool MayTurnAutoLoot(bool on) const;
};
