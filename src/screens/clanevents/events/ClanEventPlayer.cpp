/*
 * Drives one participant's row in the event view. The row keeps just the username and looks the
 * participant up in MinigameManager at each update, so a participant who is gone leaves the last
 * texts in place. Progress events and level-ups lead to Refresh, which calls the texts and
 * statistics of the derived class, while two timers move the attack bar and renew values that
 * depend on time. Setup must be called first, as it supplies the name.
 */
#include "screens/clanevents/events/ClanEventPlayer.h"

#include "data/clanevents/ClanEventRules.h"
#include "data/combat/PlayerCombatCalc.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/JobTask.h"
#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "screens/party/CombatGroupMemberPopup.h"
#include "state/player/PlayerData.h"

namespace
{
constexpr double BarUpdateSeconds = 0.1;
/// Statistics are updated less often than bars, because they change slowly and texts are more expensive to
/// draw.
constexpr double StatisticsUpdateSeconds = 0.5;
// Applies to the timed update only. Refresh shows statistics for smaller amounts as well.
constexpr int MinDamageForStatistics = 10;

/// The highest hit that the player can currently make.
int OwnMaxHit()
{
    const auto *enemy = ClanEventRules::FindEnemy();
    return enemy ? PlayerCombatCalc::GetMaximumHit(*enemy, enemy->AttackStyleWeakness).Damage : 0;
}
} // namespace

ClanEventPlayer::ClanEventPlayer(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(info.OnClick, [this] { OnInfoButtonPressed(); });
    // Level-ups matter because the own maximum hit is calculated from the player's current state.
    KeepFresh([this] { Refresh(); }, MinigameManager::OnProgress, PlayerSkills::OnLevelUp);
    Every(BarUpdateSeconds, [this] { MoveBar(); });
    Every(StatisticsUpdateSeconds, [this] { RefreshStatistics(); });
}

void ClanEventPlayer::Setup(const std::string &username)
{
    this->username = username;
    nameRow.SetText(username);
    const auto *participant = MinigameManager::Instance().Find(username);
    // The last attack is remembered before Refresh, so that filling a row doesn't play the
    // animation for an attack that happened earlier.
    attackedAt = participant ? participant->LastAttackTime : 0;
    Refresh();
}

void ClanEventPlayer::Refresh()
{
    const auto *participant = MinigameManager::Instance().Find(username);
    if (!participant)
        return;
    ShowTexts(*participant);
    ShowStatistics(*participant);
    // The exchange stores the new time and returns the old one. A change from 12.5 to 14 plays the
    // animation once, and the next refresh with 14 doesn't.
    if (std::exchange(attackedAt, participant->LastAttackTime) != participant->LastAttackTime)
        CancelPreviousAndStart(DoAttackAnimation());
}

void ClanEventPlayer::MoveBar()
{
    const auto *participant = MinigameManager::Instance().Find(username);
    // The setting is in milliseconds, the clock in seconds. With 5000, an attack 2 seconds ago
    // gives 2 / 5 = 0.4. The bar stops at 1 if the next attack is late, and an interval of 0 is
    // skipped to avoid a division by zero.
    const double interval = SettingsDatabase::SharedSettings().MinigameSkillAttackInterval / 1000.0;
    if (participant && interval > 0)
        attack.SetValue(std::min(1.0, (Clock::Now() - participant->LastAttackTime) / interval));
}

void ClanEventPlayer::RefreshStatistics()
{
    const auto *participant = MinigameManager::Instance().Find(username);
    if (participant && participant->EventProgress >= MinDamageForStatistics)
        ShowStatistics(*participant);
}

// Moves the name out, waits twice the movement time, and moves it back. If another attack cancels
// it halfway, the new run still ends at the normal position.
Routine<> ClanEventPlayer::DoAttackAnimation()
{
    constexpr double time = 0.1;
    nameRow.SetOffset({10, 0}, time);
    co_await Clock::Seconds(2 * time);
    nameRow.SetOffset({}, time);
}

// Returns 0 without a current event, which CalculateDamagePerSecond treats as no rate yet.
double ClanEventPlayer::SecondsSinceStart()
{
    const auto &current = MinigameManager::Instance().CurrentMinigame;
    return current ? std::chrono::duration<double>(GameTime::Now() - current->StartTime).count() : 0;
}

double ClanEventPlayer::CalculateDamagePerSecond(const ClanEventParticipant &participant)
{
    const double seconds = SecondsSinceStart();
    return seconds > 0 ? participant.EventProgress / seconds : 0;
}

// The own value is calculated locally, while other rows show the attack power stored for the
// participant.
void ClanEventPlayer::ShowMaxHit(const ClanEventParticipant &participant)
{
    const bool isOwn = PlayerData::IsOwnName(participant.Username);
    power.SetText(LocalizationManager::GetLocalizedValue(
        "max_hit", std::to_string(isOwn ? OwnMaxHit() : participant.AttackPower)));
}

void ClanEventPlayer::OnInfoButtonPressed() const
{
    CombatGroupMemberPopup::LoadAndOpen(username);
}
