#include "screens/chat/ChatboxPopup.h"

#include <ranges>

#include "data/settings/SettingsDatabase.h"
#include "screens/settings/SettingsPopup.h"
#include "state/chat/ChatboxManager.h"
#include "state/chat/NetworkClientChatService.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"

ChatboxPopup::ChatboxPopup()
{
    WhileActive(settings.OnClick, [] { Popups::Open<SettingsPopup>(SettingsTab::Chat); });
    WhileActive(leaveChat.OnClick, [] { NetworkClientChatService::Instance().Disconnect(); });
    WhileActive(ChatboxManager::OnLinesChanged, [this](const ChatTab &tab) {
        if (tab.IsPrivate() && PlayerData::IsOwnName(tab.Lines.back().Sender))
            whisperReceiver.SetText(tab.OtherPlayerUsername);
    });
    WhileActive(inputArea.input.OnEdit, [this] { whisperReceiver.SetText(""); });
    KeepFresh([this] { RefreshTabs(); }, ChatboxManager::OnTabsChanged);
    KeepFresh([this] { RefreshLines(); }, ChatboxManager::OnTabsChanged, ChatboxManager::OnLinesChanged);
}

void ChatboxPopup::Show()
{
    if (SettingsDatabase::SharedSettings().ChatEnabled)
        BaseHardPopup::Show();
    else
        PopupManager::Instance().Pop(*this);
}

void ChatboxPopup::ClearChatContent()
{
    inputArea.input.SetText("");
    channels.Clear();
    lines.Clear();
    shownTab = {};
}

void ChatboxPopup::OnHidden()
{
    shownTab = {};
}

void ChatboxPopup::RefreshTabs()
{
    channels.Fill(ChatboxManager::Instance().Tabs() | std::views::filter(ChatboxManager::IsSelectable));
}

/// Updates the messages of the selected tab. Keeps the rows of messages that are still shown, so that the
/// scroll position does not change when new messages arrive.
void ChatboxPopup::RefreshLines()
{
    const auto &tab = ChatboxManager::Instance().ActiveChannel();
    const auto isKnown = [&](size_t i) { return lines[i].Number() == tab.Lines[i].Number; };
    const std::pair selectedTab(tab.Channel, tab.OtherPlayerUsername);
    const bool hasTabChanged = std::exchange(shownTab, selectedTab) != selectedTab;
    bool hasOwnMessage = false;
    while (!hasTabChanged && lines.Size() > 0 && (tab.Lines.empty() || !isKnown(0)))
        lines.Remove(0);
    if (lines.Size() > tab.Lines.size() || (lines.Size() > 0 && !isKnown(lines.Size() - 1)))
        lines.Fill(tab.Lines);
    else
        for (size_t i = lines.Size(); i < tab.Lines.size(); ++i) {
            lines.Add().Setup(tab.Lines[i]);
            hasOwnMessage |= lines[i].Kind() == "own";
        }
    if (hasTabChanged)
        whisperReceiver.SetText("");
    if (hasTabChanged || hasOwnMessage)
        Q_EMIT newestRequested();
}
