#pragma once

#include <optional>

#include "messages/ClanMessages.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

/// The clan's bulletin board: a message to all members, and a link to the clan's room on an external chat
/// service. The leader and the deputies can edit both.
class ClanBulletinPopup : public BaseHardPopup
{
    VIEW_MODEL(ClanBulletinPopup)
    WIDGET(boardView)
    WIDGET(message)
    WIDGET(invitationLink)
    WIDGET(openInvitationLink)
    WIDGET(edit)
    WIDGET(editView)
    /// Accepts text of any length. If the text is too long, the player gets an error when saving it.
    CONTROL(TextField, messageInput)
    CONTROL(TextField, invitationCodeInput)
    WIDGET(back)
    WIDGET(save)

public:
    ClanBulletinPopup();

    void Setup(const GuildBulletinBoardInfoMessage &board);

private:
    void SetupMessage();
    void SetupDiscord();
    void OpenBoardView();
    void OpenEditView();
    static Routine<> SwitchView(Widget &from, Widget &to);
    /// The content as typed by the player.
    GuildBulletinBoardInfoMessage EditedBoard() const;
    void UpdateSaveButton();
    void OnUpdateInfoButtonPressed();
    void OnOpenDiscordLinkButtonPressed();

    GuildBulletinBoardInfoMessage board;
    /// The content that the player has sent, until the server confirms it. If the connection is lost, the
    /// next edit starts with this content.
    std::optional<GuildBulletinBoardInfoMessage> unconfirmed;
    std::string unconfirmedAuthor;
};
