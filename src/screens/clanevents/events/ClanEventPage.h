#pragma once

#include "screens/chat/ChatButton.h"
#include "screens/clanevents/events/MinigameActiveStaticPopup.h"
#include "screens/clanevents/events/MinigameManagerCombatEvents.h"
#include "screens/clanevents/events/MinigameManagerSkillingEvents.h"
#include "ui/navigation/ActivityView.h"

/// Shows a clan event in place of the normal game window. The player can leave this view while the event
/// continues, and return to it from a banner.
class ClanEventPage : public ActivityView
{
    VIEW_MODEL(ClanEventPage)
    WIDGET(title)
    WIDGET(eventDuration)
    WIDGET(extraReward) ///< extra reward earned so far, only in skilling events
    WIDGET(loot)        ///< opens the loot that has dropped so far
    WIDGET(endAutoRun)  ///< stops further events from starting automatically
    WIDGET(leaveView)
    CHILD(ChatButton, chat)
    CHILD(MinigameManagerSkillingEvents, skilling)
    CHILD(MinigameManagerCombatEvents, combat)

public:
    ClanEventPage(ViewModel *parent, GameFrame &frame, MinigameActiveStaticPopup &banner);

    void LeaveMinigameView();
    void ReturnToMinigameView();

private:
    void OnStart();
    void OnEnd(const Minigame &minigame, const MinigameEndedMessage *message);
    void SetupTitle();
    void ShowTime();
    void ShowProgress();
    void OnPageVisibilityChanged(bool isVisible);

    MinigameActiveStaticPopup &banner;
    Subscriptions subscriptions; ///< for events that are also handled while another page is open
};
