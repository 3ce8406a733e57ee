#pragma once

#include "screens/chat/ChatButton.h"
#include "screens/clanevents/events/MinigameActiveStaticPopup.h"
#include "screens/clanevents/events/MinigameManagerCombatEvents.h"
#include "screens/clanevents/events/MinigameManagerSkillingEvents.h"
#include "ui/navigation/ActivityView.h"

/// The clan's event in place of the game's frame. The player may leave it running, and then has a banner.
class ClanEventPage : public ActivityView
{
    SCREEN(ClanEventPage)
    WIDGET(title)
    WIDGET(eventDuration)
    WIDGET(rewardPotential) ///< in an event of a skill
    WIDGET(loot)            ///< opens what has dropped so far
    WIDGET(endAutoRun)
    WIDGET(leaveView)
    CHILD(ChatButton, chat, ChannelId::clan_private)
    CHILD(MinigameManagerSkillingEvents, skilling)
    CHILD(MinigameManagerCombatEvents, combat)

public:
    ClanEventPage(Screen *parent, GameFrame &frame, MinigameActiveStaticPopup &banner);

    void LeaveMinigameView();
    void ReturnToMinigameView();

private:
    void OnStart();
    void OnEnd(const Minigame &minigame, const MinigameEndedMessage *message);
    void SetupTitle();
    void ShowTime();
    void ShowProgress();
    void SetInView(bool inView);

    MinigameActiveStaticPopup &banner;
    Subscriptions always; ///< also while the player looks at another page
};
