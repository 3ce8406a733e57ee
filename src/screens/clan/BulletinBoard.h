#pragma once

#include <optional>
#include <string_view>

#include "messages/MessageNames.h"
#include "ui/Screen.h"

/// Opens the clan's board when a member asks for it, and by itself when it has changed since this device has
/// last shown it. What that was stands in a file for each clan.
class BulletinBoard : public Screen
{
public:
    static constexpr std::string_view BulletinInfoFileName = "saved_bulletin_info.json";

    /// Works while the page is shown.
    BulletinBoard(Screen *page, Widget &button);

    /// Also true when nothing was saved, or the file is broken.
    static bool HasBulletinInfoChanged(const std::string &clanName,
                                       const GuildBulletinBoardInfoMessage &newMessage);
    static std::optional<GuildBulletinBoardInfoMessage> LoadBulletinInfo(const std::string &clanName);
    static void SaveBulletinInfo(const std::string &clanName, const GuildBulletinBoardInfoMessage &message);

private:
    void AskOnce();
    void OnClanBulletinBoardInfoReceived(const GuildBulletinBoardInfoMessage &message);

    bool automaticallyRequestedThisSession = false;
    bool automaticRequestInProgress = false; ///< its answer counts only when it is news
};
