#include "screens/chat/ChatboxMessageEntry.h"

#include "state/chat/ChatTab.h"
#include "state/chat/ChatText.h"
#include "state/player/PlayerData.h"

namespace
{
QString KindOf(const ChatLine &line)
{
    return line.IsSystem                        ? "system"
           : PlayerData::IsOwnName(line.Sender) ? "own"
           : line.IsWhisper                     ? "private"
                                                : "";
}
} // namespace

void ChatboxMessageEntry::Setup(const ChatLine &line)
{
    number = line.Number;
    const auto parts = ChatText::Split(line.Text);
    time.SetText(parts.Time);
    name.SetText(parts.Name.empty() && line.IsWhisper ? line.Sender : parts.Name);
    words.SetText(parts.Text);
    ironman.SetVisible(line.GameMode == GameMode::Ironman);
    premium.SetVisible(line.IsPremium);
    premiumPlus.SetVisible(line.IsPremiumPlus);
    kind = KindOf(line);
    Q_EMIT kindChanged();
}
