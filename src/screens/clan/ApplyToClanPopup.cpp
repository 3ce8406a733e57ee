#include "screens/clan/ApplyToClanPopup.h"

#include "base/ProfanityFilter.h"
#include "data/clan/GuildNames.h"
#include "messages/ClanMessages.h"
#include "session/NetworkClient.h"
#include "ui/popups/Popups.h"

ApplyToClanPopup::ApplyToClanPopup()
{
    message.SetLimit(GuildNames::MaxApplicationLength);
    WhileActive(apply.OnClick, [this] { OnApplyButtonPressed(); });
    WhileActive(message.OnSubmit, [this] { OnApplyButtonPressed(); });
}

/// Opens the popup. The message field keeps its text, so that the player can send the same message to several
/// clans.
void ApplyToClanPopup::Setup(const std::string &clanName)
{
    this->clanName = clanName;
    title.SetMarkup(Markup::Localized("apply_to_clan", {clanName}));
    Show();
}

void ApplyToClanPopup::OnApplyButtonPressed()
{
    if (ProfanityFilter::ContainsProfanity(message.Text()))
        return Popups::ShowError("message_failed_bwf_check");
    NetworkClient::SendData(SendGuildApplicationMessage{.GuildName = clanName, .Message = message.Text()});
    Hide();
}
