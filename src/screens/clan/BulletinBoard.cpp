#include "screens/clan/BulletinBoard.h"

#include <QByteArray>

#include "base/Dialect.h"
#include "engine/PersistentData.h"
#include "messages/ClanMessages.h"

namespace
{
/// What names hold is up to other players, and none may lead out of the folder.
std::string FileOf(const std::string &clanName)
{
    std::string file = std::string(BulletinBoard::BulletinInfoFileName) + '_';
    for (const char c : clanName) {
        const bool isControl = (c >= 0 && c < ' ') || c == '\x7F';
        const QByteArray sign(1, c);
        file += (isControl || c == '/' || c == '\\' || c == '%' ? sign.toPercentEncoding({}, sign) : sign)
                    .toStdString();
    }
    return file;
}
} // namespace

bool BulletinBoard::HasBulletinInfoChanged(const std::string &clanName,
                                           const GuildBulletinBoardInfoMessage &newMessage)
{
    const auto saved = LoadBulletinInfo(clanName);
    return !saved || saved->Message != newMessage.Message ||
           saved->DiscordInvitationCode != newMessage.DiscordInvitationCode;
}

std::optional<GuildBulletinBoardInfoMessage> BulletinBoard::LoadBulletinInfo(const std::string &clanName)
try {
    const auto text = PersistentData::Read(FileOf(clanName));
    if (!text)
        return {};
    return ReadRecord<GuildBulletinBoardInfoMessage>(ParseJson(*text), Dialect::Saved);
} catch (const JsonError &) {
    return {};
}

void BulletinBoard::SaveBulletinInfo(const std::string &clanName,
                                     const GuildBulletinBoardInfoMessage &message)
{
    const DialectScope all(Dialect::Saved);
    PersistentData::Write(FileOf(clanName), ToJson(message));
}
