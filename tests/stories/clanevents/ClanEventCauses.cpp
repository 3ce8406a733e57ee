/*
 * Brings up the screens for clan cups and clan events, each by the shortest route. Some scenes go
 * through the server with bots, while others open a popup directly with invented results. Where a
 * scene invents state that the server does not share, it announces the difference by naming the
 * affected sync check.
 */
#include "engine/GameTime.h"
#include "tests/stories/Cause.h"
#include "tests/stories/clanevents/CupStory.h"
#include "tests/stories/clanevents/EventStory.h"

CAUSE(CupStory, ClanCupPopup, ClanCupPopupLocalStandings, ClanCupStandingEntry)
{
    PlayInAClan();
    OpenCup();
}

CAUSE(CupStory, ClanCupPopupTopClans, ClanCupDropdown)
{
    // Ann plays without joining a clan here, which is enough for the standings of the top clans.
    Play(ann);
    OpenCup();
    Choose(ObjectiveType::CombatSpeed, "GuardiansOfTheCitadelSpeed");
}

CAUSE(CupStory, ClanCupPopupPastWinners)
{
    Play(ann);
    OpenCup();
    OpenTab(Past);
}

CAUSE(CupStory, ClanCupInfoPopup)
{
    Play(ann);
    Popups::Open<ClanCupInfoPopup>();
}

CAUSE(EventStory, GuildEventPartyView, ClanPartyMembers)
{
    PlayInAClan();
    NetworkClient::SendData(JoinClanEventMessage{.EventType = ClanEventType::Gathering});
    Settle();
}

CAUSE(EventStory, ClanEventPage, MinigameManagerSkillingEvents, ClanEventPlayer)
{
    PlayInAClan();
    StartWithBots(ClanEventType::Gathering);
}

CAUSE(EventStory, MinigameManagerCombatEvents)
{
    PlayInAClan();
    StartWithBots(ClanEventType::CombatBigExpDaily);
    // 17 invented players join the three real ones to make 20. Power and progress grow with the
    // number, from 40 and 4000 up to 200 and 20000, so the entries differ.
    for (int i = 4; i <= 20; ++i)
        MinigameManager::Instance().AddPlayer({.Username = "Companion " + std::to_string(i),
                                               .AttackPower = 10 * i,
                                               .CurrentProgress = 1000 * i});
    Pass(0.2);
    DriftsOnPurpose("clan event"); // the server knows only three of them
}

CAUSE(EventStory, MinigameActiveStaticPopup)
{
    PlayInAClan();
    StartWithBots(ClanEventType::Crafting);
    // Only the view is left. The event continues, which is what the small popup is there to show.
    EventPage().leaveView.click();
    Pass(0.5);
}

CAUSE(EventStory, MinigameEndedPopup)
{
    PlayInAClan();
    // No event has run: the rewards and the minigame are made up for the popup.
    Popups::Open<MinigameEndedPopup>(MinigameEndedMessage{.ItemRewards = {{{1, 1250}, {225, 3}}},
                                                          .GainedExperience = 12'500,
                                                          .Progress = 17'000},
                                     Minigame{.Skill = Skill::Mining, .EventType = ClanEventType::Gathering});
}

CAUSE(EventStory, MinigameInvitationPopup)
{
    Play(ann);
    MinigameManager::Instance().Offer(Skill::Foraging, GameTime::Now() + std::chrono::minutes(5));
}

CAUSE(EventStory, ClanCombatLootEventFinishedPopup, CombatLootEventFinishedPlayerEntry)
{
    PlayInAClan();
    StartWithBots(ClanEventType::CombatBigLootDaily);
    // Raised by hand before the popup opens, so that there is damage and loot to list.
    NetworkEvents::OnPlayerDealtDamageClanCombatLootEvent(
        {.PlayerDamagesByIndex = {{0, 250}, {1, 1250}},
         .ReceivedLoot = {{"Signe", {113, 40}}, {"Tjark", {225, 1}}}});
    Popups::Open<ClanCombatLootEventFinishedPopup>();
    DriftsOnPurpose("clan event"); // nobody has really hit or won that
    DriftsOnPurpose("inventory");
}
