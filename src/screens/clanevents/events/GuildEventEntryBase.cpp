/*
 * Shows one clan event in the list and lets the player ask to join its party. Fixed texts come
 * from the settings and EventTexts, while completions, lobby and cooldown come from the state that
 * ClanEventParty holds for this event type. A change of the states refreshes everything that
 * depends on them, and a timer renews just the two countdowns. The state may be absent, so each
 * user of FindState handles null.
 */
#include "screens/clanevents/events/GuildEventEntryBase.h"

#include "data/clanevents/ClanEventRules.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/JobTask.h"
#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "screens/clanevents/events/EventTexts.h"
#include "screens/inventory/LootInfoPopup.h"
#include "state/clanevents/ClanEventParty.h"
#include "state/player/PlayerData.h"

using namespace LocalizationManager;

namespace
{
// Does nothing if there is no enemy whose loot could be shown.
void OpenLoot()
{
    if (const auto *enemy = ClanEventRules::FindEnemy())
        LootInfoPopup::Open(enemy->Name, enemy->Loot);
}
} // namespace

GuildEventEntryBase::GuildEventEntryBase(ViewModel *parent, ClanEventType type)
    : ViewModel(parent), EventType(type)
{
    loot.SetVisible(type == ClanEventType::CombatBigLootDaily);
    WhileActive(loot.OnClick, OpenLoot);
    WhileActive(createParty.OnClick, [this] { ClanEventParty::RequestToJoin(EventType); });
    KeepFresh([this] { InitializeUI(); });
    // Kept apart from InitializeUI, so that a change of state doesn't set the fixed texts again.
    KeepFresh([this] { SetupStateFromServer(); }, ClanEventParty::OnStatesChanged);
    Every(1, [this] { ShowTimes(); });
}

void GuildEventEntryBase::InitializeUI()
{
    const auto &settings = SettingsDatabase::SharedSettings();
    title.SetText(EventTexts::Title(EventType));
    // False selects the text for someone who isn't in the party, as this entry is where joining
    // begins.
    description.SetText(EventTexts::Description(EventType, false));
    participantBonus.SetText(
        ClanEventRules::IsCombatEvent(EventType)
            ? GetLocalizedValue(
                  "combat_experience_health_bonus_per_participant",
                  std::to_string(settings.HealthBoostPercentagePerParticipantInClanCombatExperienceEvent))
            : GetLocalizedValue(
                  "experience_boost_per_participant",
                  std::to_string(settings.ExperienceBoostPercentagePerDailyGatheringEventParticipant)));
}

// Returns null if there is no state for this type. Callers look it up anew for each update instead
// of keeping the pointer.
const GuildEvent *GuildEventEntryBase::FindState() const
{
    return ClanEventParty::Instance().States().Find(EventType);
}

void GuildEventEntryBase::SetupStateFromServer()
{
    const auto *state = FindState();
    // Without a state, a default player state takes its place, so the code below needs no separate
    // branch.
    const auto playerState =
        state ? state->GetCompletionStateFor(PlayerData::Instance().Username) : GuildEventPlayerState();
    // A maximum of 0 hides the counter, as does a missing state. The text is set regardless, which
    // does no harm while it is hidden.
    dailyCompletions.SetVisible(state && state->MaxCompletions > 0);
    dailyCompletions.SetText(GetLocalizedValue("daily_completions", std::to_string(playerState.Completions),
                                               std::to_string(state ? state->MaxCompletions : 0)));
    const bool isRunning = state && state->EventIsRunning;
    const int members = state ? state->MembersInParty : 0;
    running.SetVisible(isRunning);
    // A running event hides the lobby count: 3 members are shown while they wait, but once the
    // event runs, `running` is visible instead.
    membersInLobby.SetVisible(!isRunning && members > 0);
    membersInLobby.SetText(GetLocalizedValue("members_in_lobby", std::to_string(members)));
    ShowTimes();
}

// Called each second and after a change of state, so a new cooldown appears without waiting for
// the timer.
void GuildEventEntryBase::ShowTimes()
{
    const auto now = GameTime::Now();
    const auto *state = FindState();
    const auto end = state ? state->CooldownEnd(PlayerData::Instance().Username) : DateTime();
    // Counts down to the start of the next day in game time. At 21:30, 2 hours and 30 minutes
    // remain.
    completionsReset.SetText(GetLocalizedValue(
        "completions_will_reset_in", GetLocalizedTimerWithTwoValues(now, now.Date() + std::chrono::days(1))));
    // A cooldown that ends exactly now counts as over and is shown as "none".
    cooldown.SetText(GetLocalizedValue("cooldown", end > now ? GetLocalizedTimerWithTwoValues(now, end)
                                                             : GetLocalizedValue("none")));
}
