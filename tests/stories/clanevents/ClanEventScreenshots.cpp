/*
 * Each scene brings the game into one state through its story fixture, so that the views named
 * after the fixture can be pictured. Most play Ann and reach the view with the fixtures' helpers,
 * while a few open a popup directly with invented data. Where a scene changes only the client's
 * state, it must also skip the sync checks that would compare this with the server.
 */
#include "engine/GameTime.h"
#include "tests/stories/Screenshot.h"
#include "tests/stories/clanevents/CupStory.h"
#include "tests/stories/clanevents/EventStory.h"

SCREENSHOT(CupStory, ClanCupPopup, ClanCupPopupLocalStandings, ClanCupStandingEntry)
{
    PlayInAClan();
    OpenCup();
}

SCREENSHOT(CupStory, ClanCupPopupTopClans, ClanCupDropdown)
{
    // Without a clan the cup popup opens on the best clans, so no tab has to be chosen.
    Play(ann);
    OpenCup();
    SelectObjective(ObjectiveType::CombatSpeed, "GuardiansOfTheCitadelSpeed");
}

SCREENSHOT(CupStory, ClanCupPopupPastWinners)
{
    Play(ann);
    OpenCup();
    OpenTab(Past);
}

SCREENSHOT(CupStory, ClanCupInfoPopup)
{
    Play(ann);
    Popups::Open<ClanCupInfoPopup>();
}

SCREENSHOT(EventStory, GuildEventPartyView, ClanPartyMembers)
{
    PlayInAClan();
    NetworkClient::SendData(JoinClanEventMessage{.EventType = ClanEventType::Gathering});
    Synchronize();
}

SCREENSHOT(EventStory, ClanEventPage, MinigameManagerSkillingEvents, ClanEventPlayer)
{
    PlayInAClan();
    StartWithBots(ClanEventType::Gathering);
}

SCREENSHOT(EventStory, MinigameManagerCombatEvents)
{
    PlayInAClan();
    StartWithBots(ClanEventType::CombatBigExpDaily);
    // Ann, Signe and Tjark already take part, so companions 4 to 20 fill the list up to 20
    // players. Their attack power runs from 40 to 200.
    for (int i = 4; i <= 20; ++i)
        MinigameManager::Instance().AddPlayer({.Username = "Companion " + std::to_string(i),
                                               .AttackPower = 10 * i,
                                               .CurrentProgress = 1000 * i});
    AdvanceTime(0.2);
    SkipSyncCheck("clan event"); // the server has only three of these events
}

SCREENSHOT(EventStory, MinigameActiveStaticPopup)
{
    PlayInAClan();
    StartWithBots(ClanEventType::Crafting);
    // Leaving the view does not leave the event, so the banner for returning to it appears.
    EventPage().leaveView.click();
    AdvanceTime(0.5);
}

SCREENSHOT(EventStory, MinigameEndedPopup)
{
    PlayInAClan();
    Popups::Open<MinigameEndedPopup>(MinigameEndedMessage{.ItemRewards = {{{1, 1250}, {225, 3}}},
                                                          .GainedExperience = 12'500,
                                                          .Progress = 17'000},
                                     Minigame{.Skill = Skill::Mining, .EventType = ClanEventType::Gathering});
}

SCREENSHOT(EventStory, MinigameInvitationPopup)
{
    Play(ann);
    MinigameManager::Instance().Offer(Skill::Foraging, GameTime::Now() + std::chrono::minutes(5));
}

SCREENSHOT(EventStory, ClanCombatLootEventFinishedPopup, CombatLootEventFinishedPlayerEntry)
{
    PlayInAClan();
    StartWithBots(ClanEventType::CombatBigLootDaily);
    // Calls the client's handler directly, as if the server had reported this damage and loot.
    NetworkEvents::OnPlayerDealtDamageClanCombatLootEvent(
        {.PlayerDamagesByIndex = {{0, 250}, {1, 1250}},
         .ReceivedLoot = {{"Signe", {113, 40}}, {"Tjark", {225, 1}}}});
    Popups::Open<ClanCombatLootEventFinishedPopup>();
    SkipSyncCheck("clan event"); // these results exist only on the client
    SkipSyncCheck("inventory");
}
