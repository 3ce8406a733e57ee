#pragma once

#include "screens/clanevents/bosses/ClanBossPopupModifierEntry.h"
#include "ui/popups/BaseHardPopup.h"

struct ClanBossModifierStatesMessage;

/// What the clan can buy for today's fights against a boss. It fills when the server has told the tiers, and
/// closes with the day.
class ClanBossModifiersPopup : public BaseHardPopup
{
    SCREEN(ClanBossModifiersPopup)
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
