/*
 * Shows the clan's board and lets admins edit it, with two views of one popup that are switched by
 * scaling them. `Setup` stores the board from the server and returns to the reading view. Saving
 * doesn't change `board`: the typed content is sent and kept in `unconfirmed`, the popup hides,
 * and the server's response comes back through `Setup`. A board with the same content clears
 * `unconfirmed`, while any other board leaves it for the next edit.
 */
#include "screens/clan/ClanBulletinPopup.h"

#include <QUrl>

#include "data/clan/GuildNames.h"
#include "engine/SkarvelinAPIManager.h"
#include "engine/WebLink.h"
#include "session/NetworkClient.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr double SwitchSeconds = 0.05;

bool HasSameContent(const GuildBulletinBoardInfoMessage &first, const GuildBulletinBoardInfoMessage &second)
{
    return first.Message == second.Message && first.DiscordInvitationCode == second.DiscordInvitationCode;
}

std::string ServiceAddress()
{
    return WebLink::AddressOf(&DeploymentInfo::ClanInvitationUrl);
}

/// Returns false for a text that is too long, and for a complete invitation link, which players may paste.
bool IsInvitationCode(const std::string &text)
{
    // An empty host must be checked separately, because `find` finds an empty text in every string
    // and each code would be refused.
    const auto host = QUrl(QString::fromStdString(ServiceAddress())).host().toStdString();
    return GuildNames::LengthOf(text) <= GuildNames::MaxInvitationCodeLength &&
           (host.empty() || text.find(host) == std::string::npos);
}
} // namespace

ClanBulletinPopup::ClanBulletinPopup()
{
    WhileActive(edit.OnClick, [this] { OpenEditView(); });
    WhileActive(back.OnClick, [this] { OpenBoardView(); });
    WhileActive(save.OnClick, [this] { OnUpdateInfoButtonPressed(); });
    // Submitting the code field takes the same path as the save button, including its checks.
    WhileActive(invitationCodeInput.OnSubmit, [this] { save.click(); });
    for (auto *input : {&messageInput, &invitationCodeInput})
        WhileActive(input->OnEdit, [this] { UpdateSaveButton(); });
    WhileActive(openInvitationLink.OnClick, [this] { OnOpenDiscordLinkButtonPressed(); });
    KeepFresh([this] {
        SetupMessage();
        SetupDiscord();
    });
}

void ClanBulletinPopup::Setup(const GuildBulletinBoardInfoMessage &board)
{
    this->board = board;
    if (unconfirmed && HasSameContent(*unconfirmed, board))
        unconfirmed.reset();
    // The popup may have been hidden while the edit view was open, so the scales are set directly
    // and without an animation.
    boardView.SetScale(1);
    editView.SetScale(0);
    SetupMessage();
    SetupDiscord();
    Show();
}

void ClanBulletinPopup::SetupMessage()
{
    edit.SetVisible(GuildManager::PlayerIsAdmin());
    if (board.Message.empty())
        message.SetMarkup(Markup::Localized("clan_bulletin_board_intro_message"));
    else
        message.SetText(board.Message);
}

void ClanBulletinPopup::SetupDiscord()
{
    const auto &code = board.DiscordInvitationCode;
    openInvitationLink.SetVisible(!code.empty());
    invitationLink.SetMarkup(
        code.empty() ? Markup::Localized("clan_discord_invitation_link_not_set")
                     : Markup::Localized("clan_discord_invitation_link", {ServiceAddress() + code}));
}

void ClanBulletinPopup::OpenBoardView()
{
    CancelPreviousAndStart(SwitchView(editView, boardView));
}

void ClanBulletinPopup::OpenEditView()
{
    // The rank is checked again here, because the player may have lost it since the button was
    // last updated.
    if (!GuildManager::PlayerIsAdmin())
        return Popups::ShowError("only_guild_leaders_can_do_this");
    // Unconfirmed content is offered only to the player who typed it. Another account on the same
    // device starts with the current board.
    const auto &text = unconfirmed && PlayerData::IsOwnName(unconfirmedAuthor) ? *unconfirmed : board;
    messageInput.SetText(text.Message);
    invitationCodeInput.SetText(text.DiscordInvitationCode);
    UpdateSaveButton();
    CancelPreviousAndStart(SwitchView(boardView, editView));
}

Routine<> ClanBulletinPopup::SwitchView(Widget &from, Widget &to)
{
    from.SetScale(0, SwitchSeconds);
    co_await Clock::Seconds(SwitchSeconds);
    to.SetScale(1, SwitchSeconds);
}

GuildBulletinBoardInfoMessage ClanBulletinPopup::EditedBoard() const
{
    return {.Message = messageInput.Text(), .DiscordInvitationCode = invitationCodeInput.Text()};
}

void ClanBulletinPopup::UpdateSaveButton()
{
    // An empty message can't be saved, but an empty invitation code can, which removes the link.
    const auto edited = EditedBoard();
    save.SetInteractable(!edited.Message.empty() && !HasSameContent(edited, board));
}

void ClanBulletinPopup::OnUpdateInfoButtonPressed()
{
    const auto next = EditedBoard();
    if (!IsInvitationCode(next.DiscordInvitationCode))
        return Popups::ShowLocalized("invalid_discord_code");
    if (GuildNames::LengthOf(next.Message) > GuildNames::MaxBulletinLength)
        return Popups::ShowError("clan_message_too_long", {GuildNames::MaxBulletinLength});
    // Must be stored before sending, so that the content survives when no response arrives.
    unconfirmed = next;
    unconfirmedAuthor = PlayerData::Instance().Username;
    Hide(); // the server's response opens the updated board
    NetworkClient::SendAndWait(next);
}

void ClanBulletinPopup::OnOpenDiscordLinkButtonPressed()
{
    if (board.DiscordInvitationCode.empty())
        return Popups::ShowError("discord_invitation_link_not_set");
    // The code is text typed by a player, so it is escaped before it becomes part of the address.
    WebLink::Open(ServiceAddress() + SkarvelinAPIManager::UrlEscaped(board.DiscordInvitationCode));
}
