#include "screens/combat/CombatLootPanel.h"

#include <ranges>

#include "engine/LocalizationManager.h"
#include "screens/combat/CombatLootPopup.h"
#include "state/combat/FightManager.h"
#include "ui/motion/TweeningGlobals.h"
#include "ui/popups/OpenPopup.h"

CombatLootPanel::CombatLootPanel(ViewModel *parent) : ViewModel(parent)
{
    newLootIcon.SetAlpha(0);
    WhileActive(open.OnClick, [] { Popups::Open<CombatLootPopup>(); });
    WhileActive(CombatLootAndHistoryManager::OnLootFound,
                [this](const Item &item) { CancelPreviousAndStart(AnimateNewLoot(item.GetSpritePath())); });
    KeepFresh([this] { Refresh(); }, CombatLootAndHistoryManager::OnLootCollectionChanged,
              CombatLootAndHistoryManager::OnHistoryChanged);
}

void CombatLootPanel::Refresh()
{
    constexpr int slotCount = 8;
    const auto &fightLoot = FightManager::Instance().Loot;
    const auto &stacks = fightLoot.LootedItems().Stacks();
    kills.SetText(LocalizationManager::GetLocalizedValue("kills", std::to_string(fightLoot.TotalKills())));
    open.SetColor(stacks.empty() ? "" : "accent");
    loot.Fill(std::views::iota(0, slotCount), [&](ItemTile &tile, int slot) {
        if (size_t(slot) < stacks.size())
            tile.SetupItem(&ItemDatabase::GetItem(stacks[size_t(slot)].ItemId), stacks[size_t(slot)].Amount,
                           false);
        else
            tile.ResetItem();
    });
}

Routine<> CombatLootPanel::AnimateNewLoot(std::string icon)
{
    constexpr QPointF startOffset{140, -280};
    newLootIcon.SetIcon(icon);
    newLootIcon.SetAlpha(1);
    newLootIcon.SetOffset(startOffset);
    newLootIcon.SetScale(0);
    newLootIcon.SetScale(1.25, 0.2);
    co_await Clock::Seconds(0.2);
    newLootIcon.SetOffset({}, 0.35);
    newLootIcon.SetScale(1, 0.35);
    co_await Clock::Seconds(0.35);
    newLootIcon.SetAlpha(0, 0.2);
    co_await TweeningGlobals::ScaleUpAndDown(open, 0.15, 1.1);
}
