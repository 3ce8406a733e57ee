#pragma once

#include <optional>

#include "messages/ClanMessages.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

/// The clan's bulletin board: a message to all members, and a link to the clan's room on an external chat
/// service. The leader and the deputies can edit both.
class ClanBulletinPopup : public BaseHardPopup
{
    SCREEN(ClanBulletinPopup)
    WIDGET(boardView)
    WIDGET(message)
    WIDGET(invitationLink)
    WIDGET(openInvitationLink)
    WIDGET(edit)
    WIDGET(editView)
    /// Without a length limit, because a message that is too long is rejected instead of being truncated.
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
    void OnUpdateInfoButtonPressed();
    void OnOpenDiscordLinkButtonPressed();

    GuildBulletinBoardInfoMessage board;
    /// The content that was sent but not yet confirmed. It is kept for the next edit in case the connection
    /// was lost.
    std::optional<GuildBulletinBoardInfoMessage> unsaved;
    std::string unsavedAuthor;
};
