#include "screens/clan/TopClanEntry.h"

#include "messages/ClanMessages.h"
#include "session/NetworkClient.h"
#include "state/account/AccountLimits.h"
#include "ui/popups/Popups.h"

TopClanEntry::TopClanEntry(Screen *above) : Screen(above)
{
    WhileActive(apply.OnClick, [this] { OnApplyButtonPressed(); });
}

void TopClanEntry::Setup(int rank, const std::string &clanName)
{
    this->clanName = clanName;
    name.SetText(std::to_string(rank) + ". " + clanName);
    star.SetIcon("medal");
    star.SetMaterial(rank == 1 ? "gold" : rank == 2 ? "silver" : "bronze");
    star.SetVisible(rank < 4);
}

void TopClanEntry::OnApplyButtonPressed() const
{
    if (AccountLimits::KeepIronmenFromThis())
        return;
    Popups::Ask("do_you_wish_to_apply_to_clan", {clanName},
                [clanName = clanName] {
                    NetworkClient::SendData(SendGuildApplicationMessage{.GuildName = clanName});
                },
                {.name = "apply"});
}
