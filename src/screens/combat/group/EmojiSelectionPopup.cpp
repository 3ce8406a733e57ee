#include "screens/combat/group/EmojiSelectionPopup.h"

#include "engine/LocalizationManager.h"
#include "messages/CombatMessages.h"
#include "screens/combat/group/EmojiManager.h"
#include "session/NetworkClient.h"
#include "state/combat/FightManager.h"

EmojiSelectable::EmojiSelectable(ViewModel *parent, EmojiType type) : ViewModel(parent), Type(type)
{
    button.SetIcon(EmojiManager::IconOf(type));
    KeepFresh([this] { button.SetText(LocalizationManager::GetLocalizedValue(button.Icon())); });
}

EmojiSelectionPopup::EmojiSelectionPopup()
{
    for (const auto &[name, value] : MembersOf<EmojiType>().All())
        WhileActive(emojis.Add(EmojiType(value)).button.OnClick,
                    [this, type = EmojiType(value)] { Send(type); });
    WhileActive(FightManager::OnEndCombat, [this] { Hide(); });
}

void EmojiSelectionPopup::Setup(QRectF playerPanel)
{
    this->playerPanel = playerPanel;
    Q_EMIT playerPanelChanged();
    Show();
}

void EmojiSelectionPopup::Send(EmojiType type)
{
    EmojiManager::Instance().PlayEffect(type, playerPanel);
    NetworkClient::SendData(SendEmojiMessage{.Emoji = type});
    Hide();
}
