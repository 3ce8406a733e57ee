#pragma once

#include <optional>
#include <string_view>

#include "messages/MessageNames.h"
#include "ui/ViewModel.h"

/// Opens the clan's bulletin board when a member clicks the button, and automatically if its content has
/// changed since it was last shown on this device. The last shown content is saved in one file per clan.
class BulletinBoardOpener : public ViewModel
{
public:
    static constexpr std::string_view BulletinInfoFileName = "saved_bulletin_info.json";

    /// Handles clicks and messages from the server only while `page` is visible.
    BulletinBoardOpener(ViewModel *page, Widget &button);

    /// Returns true if the message differs from the saved one, or if no message can be loaded.
    static bool HasBulletinInfoChanged(const std::string &clanName,
                                       const GuildBulletinBoardInfoMessage &newMessage);
    static std::optional<GuildBulletinBoardInfoMessage> LoadBulletinInfo(const std::string &clanName);
    static void SaveBulletinInfo(const std::string &clanName, const GuildBulletinBoardInfoMessage &message);

private:
    void RequestOnce();
    void OnClanBulletinBoardInfoReceived(const GuildBulletinBoardInfoMessage &message);

    bool automaticallyRequestedThisSession = false;
    /// The response to an automatic request opens the board only if its content has changed.
    bool automaticRequestInProgress = false;
};
