#include "screens/debug/DebugQuestsPanel.h"

#include "messages/DebugMessages.h"
#include "session/NetworkClient.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

namespace
{
/// Sends a request and shows a message. Closes the quests popup first, because it would still show the
/// previous quests.
void SendRequest(const AnyMessage auto &request, std::string_view message)
{
    PopupManager::Instance().ClosePopupIfActive(HardPopup::QuestsPopup);
    NetworkClient::SendData(request);
    Popups::ShowMessage(message);
}
} // namespace

DebugQuestsPanel::DebugQuestsPanel(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(regenerateDailies.OnClick,
                [] { SendRequest(DebugRegeneratDailiesMessage(), "Dailies regenerated"); });
    WhileActive(resetRerolls.OnClick, [] { SendRequest(DebugResetRerollsMessage(), "Daily rerolls reset"); });
}
