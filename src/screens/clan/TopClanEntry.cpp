#include "screens/clan/TopClanEntry.h"

#include "messages/ClanMessages.h"
#include "screens/clan/GuildRequests.h"
#include "session/NetworkClient.h"
#include "ui/popups/Popups.h"

TopClanEntry::TopClanEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(apply.OnClick, [this] { OnApplyButtonPressed(); });
}

void TopClanEntry::Setup(int rank, const std::string &clanName, int minimumTotalLevel)
{
    this->clanName = clanName;
    this->minimumTotalLevel = minimumTotalLevel;
    name.SetText(std::to_string(rank) + ". " + clanName);
    medal.SetIcon("medal");
    medal.SetIconPalette(rank == 1 ? "gold" : rank == 2 ? "silver" : "bronze");
    medal.SetVisible(rank < 4);
}

void TopClanEntry::OnApplyButtonPressed() const
{
    if (GuildRequests::ShowErrorIfCannotApply(clanName, minimumTotalLevel))
        return;
    Popups::Ask("do_you_wish_to_apply_to_clan", {clanName},
                [clanName = clanName] {
                    NetworkClient::SendData(SendGuildApplicationMessage{.GuildName = clanName});
                },
                {.actionKey = "apply"});
}
