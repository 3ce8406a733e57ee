#include "screens/chat/ChatboxMessageEntry.h"

#include "state/chat/ChatTab.h"
#include "state/chat/ChatText.h"
#include "state/player/PlayerData.h"

namespace
{
QString KindOf(const ChatLine &line, const std::string &writer)
{
    return line.IsSystem                               ? "system"
           : writer == PlayerData::Instance().Username ? "own"
           : !line.SendingPlayer.empty()               ? "private"
                                                       : "";
}
} // namespace

void ChatboxMessageEntry::Setup(const ChatLine &line)
{
    number = line.Number;
    const auto parts = ChatText::Split(line.Text);
    const auto &writer = parts.Name.empty() ? line.SendingPlayer : parts.Name;
    time.SetText(parts.Time);
    name.SetText(writer);
    words.SetText(parts.Words);
    ironman.SetVisible(line.GameMode == GameMode::Ironman);
    premium.SetVisible(line.IsPremium);
    premiumPlus.SetVisible(line.IsPremiumPlus);
    kind = KindOf(line, writer);
    Q_EMIT kindChanged();
}
