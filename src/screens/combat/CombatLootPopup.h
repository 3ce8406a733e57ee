#pragma once

#include "data/combat/LootBag.h"
#include "screens/inventory/ItemInfo.h"
#include "screens/inventory/ItemTile.h"
#include "screens/tutorial/TutorialUninteractableHighlight.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/Toggle.h"

/// A stack of loot. A click collects the whole stack.
class CombatLootEntry : public ItemTile
{
public:
    explicit CombatLootEntry(ViewModel *parent);

    bool IsFor(const ItemChange &stack) const { return Item() && Item()->ItemId == stack.ItemId; }

protected:
    void OnShown() override;
    void OnHidden() override;

private:
    TutorialUninteractableHighlight highlight{square};
};

/// The uncollected loot, and the statistics of the current fight.
class CombatLootPopup : public BaseHardPopup
{
    VIEW_MODEL(CombatLootPopup)
    WIDGET(header)
    ROWS(CombatLootEntry, lootedItems)
    WIDGET(collectAll)
    CONTROL(Toggle, autoLoot)
    WIDGET(kills)
    WIDGET(damageTaken)
    WIDGET(fightDuration)
    ROWS(ItemInfo, totalLoot)
    WIDGET(viewGroupInfo) ///< shown in a group instead of `totalLoot`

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
