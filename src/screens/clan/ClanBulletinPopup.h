#pragma once

#include <optional>

#include "messages/ClanMessages.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

/// The clan's board: a message to all members, and the way to the clan's room at a chat service outside the
/// game. Leader and deputies can turn it over and write.
class ClanBulletinPopup : public BaseHardPopup
{
    SCREEN(ClanBulletinPopup)
    WIDGET(boardView)
    WIDGET(message)
    WIDGET(invitationLink)
    WIDGET(openInvitationLink)
    WIDGET(edit)
    WIDGET(editView)
    CONTROL(TextField, messageInput) ///< as long as one likes: what is too long is not cut off, but refused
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
    static Routine<> TurnOver(Widget &from, Widget &to);
    void OnUpdateInfoButtonPressed();
    void OnOpenDiscordLinkButtonPressed();

    GuildBulletinBoardInfoMessage board;
    /// What was sent and has not come back: the line may have ended first, and nobody writes all that twice.
    std::optional<GuildBulletinBoardInfoMessage> unsaved;
    std::string writer;
};
