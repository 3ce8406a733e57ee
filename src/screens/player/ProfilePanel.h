#pragma once

#include "screens/inventory/EquipmentSkillBoostEntry.h"
#include "screens/player/SkillProgressEntry.h"
#include "ui/navigation/ContentPage.h"

/// The page on which play begins: who the player is, what he is doing, what makes him faster, and his skills.
/// It only reads the state. Features add what they know of him, each beside what it belongs to.
class ProfilePanel : public ContentPage
{
    SCREEN(ProfilePanel)
    WIDGET(content) ///< all of the below, hidden until the player is set up
    WIDGET(username)
    WIDGET(gameMode)
    WIDGET(totalLevel)
    WIDGET(bossStatistics) ///< opens the count of his bosses and raids
    WIDGET(achievements)
    WIDGET(withdrawalBox) ///< asks for what others have sent him
    WIDGET(itemsWaiting)  ///< something is in it
    WIDGET(activity)
    WIDGET(clanEvent) ///< opens an offer again
    WIDGET(offlineLimit)
    WIDGET(pets)
    WIDGET(petActivity)
    WIDGET(viewPets)
    WIDGET(upgradesBoost)
    WIDGET(clanBoost)
    WIDGET(adBoost)        ///< while one runs
    WIDGET(boostAvailable) ///< leads to an ad boost that can be claimed
    WIDGET(equipmentBoost)
    ROWS(EquipmentSkillBoostEntry, boosts) ///< the strongest first
    WIDGET(moreBoosts)                     ///< there may be more than fit
    ROWS(SkillProgressEntry, skills)

public:
    explicit ProfilePanel(Screen *parent);

private:
    void OnHidden() override { awaitsStatistics = false; }
    void FollowBossStatistics();
    void Refresh();
    void FollowWithdrawalBox();
    void ShowBoosts();

    bool awaitsStatistics = false; ///< others ask for the same message
};
