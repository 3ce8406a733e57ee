#pragma once

#include "messages/TaskMessages.h"
#include "screens/clanevents/events/ClanCombatLootEventFinishedPopup.h"
#include "screens/clanevents/events/ClanEventPage.h"
#include "screens/clanevents/events/MinigameEndedPopup.h"
#include "screens/clanevents/events/MinigameInvitationPopup.h"
#include "server/clan/Clans.h"
#include "state/clanevents/ClanEventParty.h"
#include "state/combat/FightManager.h"
#include "state/skilling/TaskManager.h"
#include "tests/stories/TapToast.h"
#include "tests/stories/clan/ClanStory.h"

/// The player Ann takes part in clan events together with two bots of her clan.
class EventStory : public ClanStory
{
protected:
    EventStory()
    {
        for (const auto skill :
             {Skill::Mining, Skill::Woodcutting, Skill::Fishing, Skill::Foraging, Skill::Farming,
              Skill::Carpentry, Skill::Smithing, Skill::Cooking, Skill::Crafting, Skill::Brewing,
              Skill::Strength, Skill::Rigour, Skill::Defence})
            ann.SetLevel(skill, 60);
    }

    static MinigameManager &Event() { return MinigameManager::Instance(); }
    static GuildEventsView &Events() { return Page().events; }
    GuildEventPartyView &Party() { return Events().party; }
    ClanEventPage &EventPage() { return GetViewModel<ClanEventPage>(); }
    MinigameActiveStaticPopup &Banner() { return GetViewModel<MinigameActiveStaticPopup>(); }
    Clan &OwnClan() { return *server->Clans.Find("Lanternkeepers"); }

    GuildEventEntryBase &EntryOf(ClanEventType type) { return Events().entries[size_t(type) - 1]; }

    /// Opens the clan page's events tab, and there the lobby of an event of this type.
    void OpenEventLobby(ClanEventType type)
    {
        if (NavigationManager::Instance().ActiveContent() != Content::Guild)
            OpenClan();
        Page().EnterClanPage(Page().Panels()->GetTabIndex(Events()));
        Click(type >= ClanEventType::CombatBigExpDaily ? Events().combatEvents : Events().skillingEvents);
        Click(EntryOf(type).createParty);
        ASSERT_TRUE(WaitUntil([] { return !ClanEventParty::Instance().Participants().empty(); }));
        AdvanceTime(0.3);
    }
    /// Invites the clan. The bots Signe and Tjark accept.
    void InviteClan()
    {
        Click(Party().inviteClan);
        EXPECT_EQ(NextMessage(), Text("invited_guild_members_count"));
        CloseMessage();
        Synchronize(); // the bots' delay before they accept starts when the server has sent the invitations
        AdvanceTime(2.5);
        ASSERT_TRUE(WaitUntil([] { return ClanEventParty::Instance().Participants().size() == 3; }));
    }
    void StartEvent()
    {
        Click(Party().startEvent);
        Confirm();
        ASSERT_TRUE(WaitUntil([] { return Event().IsActiveAndLocalPlayerIsParticipating(); }));
        AdvanceTime(0.3);
    }
    /// Starts an event together with the bots, without using the interface.
    void StartWithBots(ClanEventType type)
    {
        const auto kind = EnumName(type);
        for (const auto *name : {"Signe", "Tjark"})
            server->Console.Run(std::string("event-party ") + name + " " + kind);
        NetworkClient::SendData(JoinClanEventMessage{.EventType = type});
        Synchronize();
        server->Console.Run("event-start Signe");
        Synchronize();
        AdvanceTime(4);
    }
    /// Lets time pass, and synchronizes client and server every five seconds.
    void PassMinutes(double minutes)
    {
        for (double seconds = 0; seconds < minutes * 60; seconds += 5) {
            for (int i = 0; i < 5; ++i)
                Clock::Step(1);
            Synchronize();
        }
    }
    void EndEvent()
    {
        server->Console.Run("event-end Ann");
        Synchronize();
        AdvanceTime(0.3);
    }
    void Mine()
    {
        NetworkClient::SendData(StartTaskMessage{.TaskType = int(TaskType::Mining), .TaskId = 0});
        ASSERT_TRUE(WaitUntil([] { return TaskManager::Instance().IsActive(TaskType::Mining, 0); }));
    }
};
