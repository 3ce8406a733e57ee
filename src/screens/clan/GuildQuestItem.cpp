#include "screens/clan/GuildQuestItem.h"

#include "base/NumberFormat.h"
#include "data/items/ItemDatabase.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/LocalizationManager.h"
#include "screens/clan/QuestItemInteractionPopup.h"
#include "screens/combat/CombatContentPage.h"
#include "state/player/PlayerData.h"
#include "ui/look/ItemAppearance.h"
#include "ui/motion/TweeningGlobals.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/text/Markup.h"

GuildQuestItem::GuildQuestItem(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(button.OnClick, [this] { OnClick(); });
}

void GuildQuestItem::SetupSkilling(const DailyGuildQuest &quest)
{
    item = ItemDatabase::FindItem(quest.EntityId);
    if (item) {
        ItemAppearance::ShowIcon(button, *item);
        button.SetText(item->GetLocalizedName(false));
    }
    ShowProgress(quest);
}

void GuildQuestItem::SetupCombat(const DailyGuildQuest &quest)
{
    monster = TaskDatabase::FindTask(TaskType::Combat, quest.EntityId);
    if (monster) {
        button.SetIcon("Combat/" + monster->Name);
        button.SetMarkup(Markup::Localized(monster->Name));
    }
    ShowProgress(quest);
}

void GuildQuestItem::ShowProgress(const DailyGuildQuest &quest)
{
    const bool isKnown = item || monster;
    if (!isKnown) {
        button.SetIcon("");
        button.SetText("");
    }
    amount.SetText(isKnown ? NumberFormat::Grouped(quest.AmountContributed) + '/' +
                                 NumberFormat::Grouped(quest.FullAmountRequired)
                           : "");
    completed.SetVisible(isKnown && quest.IsCompleted());
    button.SetInteractable(isKnown && !quest.IsCompleted());
    clickHint.SetText(button.IsInteractable() ? DescribeClick() : "");
    if (shownQuest.EntityId == quest.EntityId && shownQuest.AmountContributed < quest.AmountContributed)
        CancelPreviousAndStart(TweeningGlobals::ScaleUpAndDown(button, 0.15, 1.15));
    shownQuest = quest;
}

std::string GuildQuestItem::DescribeClick() const
{
    if (!item)
        return LocalizationManager::GetLocalizedValue("press_to_fight");
    return PlayerData::Instance().GetItemAmount(item->ItemId) > 0
               ? LocalizationManager::GetLocalizedValue("press_to_hand_in")
               : "";
}

void GuildQuestItem::OnClick() const
{
    if (item)
        return QuestItemInteractionPopup::Open(*item);
    for (ContentPage &page : NavigationManager::Instance().contentPages)
        if (auto *combat = dynamic_cast<CombatContentPage *>(&page))
            return combat->GoToMonster(*monster);
}
