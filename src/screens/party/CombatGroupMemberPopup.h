#pragma once

#include "screens/player/RemotePlayerPanel.h"
#include "ui/popups/BaseHardPopup.h"

/// What somebody who fights wears, and his combat levels. Who leads his group can send him away.
class CombatGroupMemberPopup : public BaseHardPopup
{
    SCREEN(CombatGroupMemberPopup)
    WIDGET(name)
    CHILD(RemotePlayerPanel, player)
    WIDGET(kick)
    WIDGET(kickAndBlock)

public:
    CombatGroupMemberPopup();

    /// Asks for his profile behind the loading popup. The answer opens this one.
    static void Load(const std::string &username);
    void Setup(const std::string &username, const std::vector<int> &equippedItems,
               const OrderedMap<Skill, int> &levels);

private:
    void ShowButtons();
    template<class Request>
    void AskToKick(const char *name);

    std::string username;
    Subscriptions answers; ///< which open it
};
