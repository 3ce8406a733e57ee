#pragma once

#include "screens/clanevents/bosses/ClanBossPopupModifierEntry.h"
#include "ui/popups/BaseHardPopup.h"

struct ClanBossModifierStatesMessage;

/// Lets the clan buy modifiers for today's fights against a boss. The list is empty until the server has sent
/// the current tiers. The popup closes at midnight UTC.
class ClanBossModifiersPopup : public BaseHardPopup
{
    VIEW_MODEL(ClanBossModifiersPopup)
    WIDGET(title)
    WIDGET(description)
    ROWS(ClanBossPopupModifierEntry, modifiers)

public:
    ClanBossModifiersPopup();

    void Setup(const ClanBossInfo &bossInfo);

protected:
    void OnShown() override;

private:
    void OnClanBossModifierStatesReceived(const ClanBossModifierStatesMessage &message);
    Routine<> CloseWithTheDay();

    const ClanBossInfo *bossInfo = nullptr;
};
