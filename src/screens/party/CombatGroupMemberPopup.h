#pragma once

#include "screens/player/RemotePlayerPanel.h"
#include "ui/popups/BaseHardPopup.h"

/// Shows the equipment and combat levels of a member of a combat team. The leader can remove the member here.
class CombatGroupMemberPopup : public BaseHardPopup
{
    VIEW_MODEL(CombatGroupMemberPopup)
    WIDGET(name)
    CHILD(RemotePlayerPanel, player)
    WIDGET(kick)
    WIDGET(kickAndBlock)

public:
    CombatGroupMemberPopup();

    /// Requests the player's profile and opens the popup when it has arrived.
    static void LoadAndOpen(const std::string &username);
    void Setup(const std::string &username, const std::vector<int> &equippedItems,
               const OrderedMap<Skill, int> &levels);

private:
    void ShowButtons();
    template<class Request>
    void AskToKick(const char *name);

    std::string username;
    Subscriptions responses; ///< Opens the popup when the server has sent the requested profile.
};
