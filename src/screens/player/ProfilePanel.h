#pragma once

#include "screens/inventory/EquipmentSkillBoostEntry.h"
#include "screens/player/SkillProgressEntry.h"
#include "ui/navigation/ContentPage.h"

/// The home page: the player's name, current activity, boosts and skills.
class ProfilePanel : public ContentPage
{
    VIEW_MODEL(ProfilePanel)
    WIDGET(content) ///< Contains all widgets below. Hidden until the login data has arrived.
    WIDGET(username)
    WIDGET(gameMode)
    WIDGET(totalLevel)
    WIDGET(bossStatistics) ///< Opens the player's boss and raid statistics.
    WIDGET(achievements)
    WIDGET(openWithdrawalBox) ///< Opens the list of items that other players have sent.
    WIDGET(itemsWaiting)      ///< Visible if the withdrawal box contains items.
    WIDGET(activity)
    WIDGET(clanEvent)    ///< Opens the invitation to a clan event again.
    WIDGET(offlineLimit) ///< The maximum duration of offline progress.
    WIDGET(pets)
    WIDGET(petActivity)
    WIDGET(viewPets)
    WIDGET(upgradesBoost)
    WIDGET(clanBoost)
    WIDGET(adBoost)    ///< Visible while a claimed experience boost is active.
    WIDGET(claimBoost) ///< Opens the popup where an experience boost can be claimed.
    WIDGET(equipmentBoost)
    ROWS(EquipmentSkillBoostEntry, boosts) ///< Sorted by size, the largest first.
    WIDGET(moreBoosts)                     ///< Visible if there may be more boosts than fit.
    ROWS(SkillProgressEntry, skills)

public:
    explicit ProfilePanel(ViewModel *parent);

private:
    void OnHidden() override { awaitsStatistics = false; }
    void SubscribeToBossStatistics();
    void Refresh();
    void SubscribeToWithdrawalBox();
    void ShowBoosts();

    /// True after a click on `bossStatistics`. Used to ignore statistics that another part of the game has
    /// requested.
    bool awaitsStatistics = false;
};
