/*
 * Shows a clan with its rank and medal, and sends an application after the player has confirmed
 * it.
 */
#include "screens/clan/TopClanEntry.h"

#include "messages/ClanMessages.h"
#include "session/NetworkClient.h"
#include "state/account/AccountLimits.h"
#include "ui/popups/Popups.h"

TopClanEntry::TopClanEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(apply.OnClick, [this] { OnApplyButtonPressed(); });
}

void TopClanEntry::Setup(int rank, const std::string &clanName)
{
    this->clanName = clanName;
    name.SetText(std::to_string(rank) + ". " + clanName);
    medal.SetIcon("medal");
    // Ranks 1, 2 and 3 get gold, silver and bronze. Higher ranks also select bronze, but their
    // medal is hidden below.
    medal.SetIconPalette(rank == 1 ? "gold" : rank == 2 ? "silver" : "bronze");
    medal.SetVisible(rank < 4);
}

void TopClanEntry::OnApplyButtonPressed() const
{
    if (AccountLimits::RejectIfIronman())
        return;
    // The callback has its own copy of the name, because `Setup` may change the row before the
    // player answers.
    Popups::Ask("do_you_wish_to_apply_to_clan", {clanName},
                [clanName = clanName] {
                    NetworkClient::SendData(SendGuildApplicationMessage{.GuildName = clanName});
                },
                {.actionKey = "apply"});
}
