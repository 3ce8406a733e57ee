/*
 * Asks the server for the clan's board once by itself and again on each click, then decides
 * whether the response is worth opening a popup for. An automatic response is compared with the
 * saved file and dropped when nothing has changed, while any other response opens the board at
 * once. Each board that is opened is also saved, so the next comparison starts from what the
 * player saw last.
 */
#include "screens/clan/BulletinBoardOpener.h"

#include "base/JsonFormat.h"
#include "engine/PersistentData.h"
#include "messages/ClanMessages.h"
#include "screens/clan/ClanBulletinPopup.h"
#include "session/NetworkClient.h"
#include "state/clan/GuildManager.h"
#include "ui/popups/OpenPopup.h"

namespace
{
// The clan name comes after the extension: a clan `Oak` gives `saved_bulletin_info.json_Oak`.
std::string FileOf(const std::string &clanName)
{
    return PersistentData::FileName(std::string(BulletinBoardOpener::BulletinInfoFileName) + '_' + clanName);
}
} // namespace

BulletinBoardOpener::BulletinBoardOpener(ViewModel *page, Widget &button) : ViewModel(page)
{
    WhileActive(NetworkEvents::OnGuildStateReceived, [this] { RequestOnce(); });
    WhileActive(NetworkEvents::OnClanBulletinBoardInfoReceived,
                [this](const auto &message) { OnClanBulletinBoardInfoReceived(message); });
    WhileActive(button.OnClick, [this] {
        automaticRequestInProgress = false; // a response that arrived while the page was hidden was ignored
        NetworkClient::SendAndWait(RequestGuildBulletinInfoMessage());
    });
}

// The guild state can arrive repeatedly. The flag is never reset, so each opener sends one
// automatic request at most.
void BulletinBoardOpener::RequestOnce()
{
    if (std::exchange(automaticallyRequestedThisSession, true))
        return;
    automaticRequestInProgress = true;
    NetworkClient::SendData(RequestGuildBulletinInfoMessage());
}

void BulletinBoardOpener::OnClanBulletinBoardInfoReceived(const GuildBulletinBoardInfoMessage &message)
{
    // The first response after an automatic request clears the flag. Later ones count as
    // requested, even without a click, so the response to an edited board opens it too.
    const bool wasRequested = !std::exchange(automaticRequestInProgress, false);
    const auto &clanName = GuildManager::GetOurGuild().Name;
    if (!wasRequested && !HasBulletinInfoChanged(clanName, message))
        return;
    Log::Info("Bulletin info not saved or it changed. Showing bulletin board.");
    // A board that the player did not request is placed on top of the open popups instead of replacing them.
    auto &board = Popups::Prepare<ClanBulletinPopup>(wasRequested);
    // Must be set before `Setup`, which already shows the popup.
    board.IsUnrequested = !wasRequested;
    board.Setup(message);
    SaveBulletinInfo(clanName, message);
}

bool BulletinBoardOpener::HasBulletinInfoChanged(const std::string &clanName,
                                                 const GuildBulletinBoardInfoMessage &newMessage)
{
    const auto saved = LoadBulletinInfo(clanName);
    return !saved || saved->Message != newMessage.Message ||
           saved->DiscordInvitationCode != newMessage.DiscordInvitationCode;
}

// A missing file and unreadable JSON both give an empty value, which `HasBulletinInfoChanged`
// treats as a change. The next save then replaces the broken file.
std::optional<GuildBulletinBoardInfoMessage>
BulletinBoardOpener::LoadBulletinInfo(const std::string &clanName)
try {
    const auto text = PersistentData::Read(FileOf(clanName));
    if (!text)
        return {};
    return ReadRecord<GuildBulletinBoardInfoMessage>(ParseJson(*text), JsonFormat::Saved);
} catch (const JsonError &) {
    return {};
}

void BulletinBoardOpener::SaveBulletinInfo(const std::string &clanName,
                                           const GuildBulletinBoardInfoMessage &message)
{
    // Stays in effect while `ToJson` runs. It must match the format that `LoadBulletinInfo` reads.
    const JsonFormatScope all(JsonFormat::Saved);
    PersistentData::Write(FileOf(clanName), ToJson(message));
}
