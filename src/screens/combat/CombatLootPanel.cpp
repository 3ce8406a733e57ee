#include "screens/combat/CombatLootPanel.h"

#include <ranges>

#include "engine/LocalizationManager.h"
#include "screens/combat/CombatLootPopup.h"
#include "state/combat/FightManager.h"
#include "ui/motion/TweeningGlobals.h"
#include "ui/popups/OpenPopup.h"

CombatLootPanel::CombatLootPanel(Screen *parent) : Screen(parent)
{
    indicator.SetAlpha(0);
    WhileActive(open.OnClick, [] { Popups::Open<CombatLootPopup>(); });
    WhileActive(CombatLootAndHistoryManager::OnLootFound,
                [this](const Item &item) { StartNewest(ShowArrival(item.GetSpritePath())); });
    KeepFresh([this] { Refresh(); }, CombatLootAndHistoryManager::OnLootCollectionChanged,
              CombatLootAndHistoryManager::OnHistoryChanged);
}

void CombatLootPanel::Refresh()
{
    constexpr int places = 8;
    const auto &brought = FightManager::Instance().Loot;
    const auto &stacks = brought.LootedItems().Stacks();
    kills.SetText(LocalizationManager::GetLocalizedValue("kills", std::to_string(brought.TotalKills())));
    open.SetColor(stacks.empty() ? "" : "lamp");
    loot.Fill(std::views::iota(0, places), [&](ItemTile &tile, int place) {
        if (size_t(place) < stacks.size())
            tile.SetupItem(&ItemDatabase::GetItem(stacks[size_t(place)].ItemId), stacks[size_t(place)].Amount,
                           false);
        else
            tile.ResetItem();
    });
}

Routine<> CombatLootPanel::ShowArrival(std::string icon)
{
    constexpr QPointF fromTheMonster{140, -280};
    indicator.SetIcon(icon);
    indicator.SetAlpha(1);
    indicator.SetOffset(fromTheMonster);
    indicator.SetScale(0);
    indicator.SetScale(1.25, 0.2);
    co_await Clock::Seconds(0.2);
    indicator.SetOffset({}, 0.35);
    indicator.SetScale(1, 0.35);
    co_await Clock::Seconds(0.35);
    indicator.SetAlpha(0, 0.2);
    co_await TweeningGlobals::ScaleUpAndDown(open, 0.15, 1.1);
}
