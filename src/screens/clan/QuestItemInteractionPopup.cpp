/*
 * Limits a contribution to what the quest still needs and what the player owns, whichever is
 * smaller. `Open` checks both amounts before it prepares the popup, and `Setup` stores the item
 * that the later steps use. Events about the inventory and the clan compute the limit again, and
 * the popup hides itself when nothing can be contributed any more.
 */
#include "screens/clan/QuestItemInteractionPopup.h"

#include "base/NumberFormat.h"
#include "data/clan/ClanQuestRules.h"
#include "messages/ClanMessages.h"
#include "session/NetworkClient.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/look/ItemAppearance.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
// Returns how many of these items an unfinished daily quest still needs. The result is 0 if the
// player has no clan or no unfinished quest asks for the item.
std::int64_t CountMissing(const Item &item)
{
    auto *guild = GuildManager::FindOurGuild();
    const auto *quest =
        guild ? ClanQuestRules::FindUnfinished(guild->DailySkillingQuests, item.ItemId) : nullptr;
    return quest ? quest->FullAmountRequired - quest->AmountContributed : 0;
}

/// Returns the number of these items in the inventory, not including cosmetic variants.
std::int64_t CountOwned(const Item &item)
{
    return PlayerData::Instance().GetItemAmount(item.ItemId);
}
} // namespace

QuestItemInteractionPopup::QuestItemInteractionPopup()
{
    WhileActive(contribute.OnClick, [this] {
        if (IsOpen())
            OnContribute();
    });
    WhileActive(PlayerInventory::OnInventoryUpdated, [this] { Refresh(); });
    WhileActive(GuildManager::OnGuildDetailsChanged, [this] { Refresh(); });
}

void QuestItemInteractionPopup::Open(const Item &item)
{
    // If the player owns the item but no quest needs it, neither an error nor the popup appears.
    if (CountOwned(item) <= 0)
        Popups::ShowError("player_doesnt_own_item", {}, {.HidePopupOnTop = true});
    else if (CountMissing(item) > 0)
        Popups::Prepare<QuestItemInteractionPopup>().Setup(item);
}

void QuestItemInteractionPopup::Setup(const Item &item)
{
    this->item = &item;
    ItemAppearance::ShowName(nameText, item);
    ItemAppearance::ShowInSlot(picture, &item);
    amount.Setup({}, {});
    Refresh();
    Show();
}

void QuestItemInteractionPopup::Refresh()
{
    const auto missing = CountMissing(*item);
    // For example, if 500 are missing and the player owns 120, the maximum is 120, but the text
    // below still shows 500.
    const auto maxAmount = std::min(missing, CountOwned(*item));
    if (maxAmount <= 0)
        return Hide();
    amount.SetLimits({.Max = maxAmount});
    missingAmount.SetMarkup(Markup::Localized("clan_quest_still_needs", {NumberFormat::Grouped(missing)}));
}

void QuestItemInteractionPopup::OnContribute()
{
    // The item and amount are read before `Hide`, so the request does not depend on the state of a
    // closed popup.
    const ProgressDailySkillingQuestMessage request{.ItemId = item->ItemId, .Amount = int(amount.Amount())};
    Hide();
    NetworkClient::SendAndWait(request);
}
