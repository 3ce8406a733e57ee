#include "screens/raids/run/CitadelSiege.h"

#include <algorithm>

#include "base/NumberFormat.h"
#include "engine/CycleProgress.h"
#include "engine/LocalizationManager.h"
#include "screens/combat/AttackBar.h"
#include "state/raids/RaidManager.h"
#include "ui/text/Markup.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
enum { Health, Offence, FirstDefence };

float ShareOf(int value, int maximum)
{
    return maximum > 0 ? float(value) / float(maximum) : 0;
}

std::string WithOneDecimal(float number)
{
    return NumberFormat::Grouped(Decimal(number).Rounded(2), 1);
}

std::string InPercent(float percentage)
{
    return GetLocalizedValue("percentage", WithOneDecimal(percentage));
}
} // namespace

void RaidCitadelEnemy::Setup(RaidCitadelEnemyType type)
{
    constexpr const char *icons[] = {"rigour", "archery", "magic"};
    this->type = type;
    label.SetIcon(icons[size_t(type)]);
}

void RaidCitadelEnemy::ShowEnemyCount(const CitadelFortress &fortress)
{
    constexpr const char *keys[] = {"melee_enemies", "archery_enemies", "magic_enemies"};
    const int count = fortress.EnemiesLeft(type), atFirst = fortress.InitialEnemies(type);
    label.SetText(GetLocalizedValue(keys[size_t(type)], std::to_string(atFirst)));
    enemiesLeft.SetText(std::to_string(count) + '/' + std::to_string(atFirst));
    enemiesLeft.SetValue(double(ShareOf(count, atFirst)), 0.25);
}

void RaidCitadelEnemy::ShowDamage(const CitadelFortress &fortress, int maxHealth)
{
    damage.SetMarkup(Markup::Localized("damage") + LocalizationManager::Colon() + "<color=#FF5252><size=21>" +
                     InPercent(ShareOf(fortress.CalculateEnemyDamage(type), maxHealth) * 100) +
                     "</size></color>");
}

void FortressBar::Setup(std::string_view key, std::string_view icon)
{
    label.SetText(GetLocalizedValue(key));
    label.SetIcon(icon);
}

void FortressBar::Show(int value, int maximum)
{
    bar.SetValue(double(std::clamp(ShareOf(value, maximum), 0.0f, 1.0f)), 0.25);
    bar.SetText(InPercent(maximum > 0 ? float(value) * 100 / float(maximum) : 0));
}

void FortressBar::ShowUnknownValue()
{
    bar.SetValue(0);
    bar.SetText(GetLocalizedValue("percentage", "0"));
}

CitadelSiege::CitadelSiege(ViewModel *parent) : ViewModel(parent)
{
    for (int i = 0; i < FirstDefence + int(CitadelFortress::EnemyTypes.size()); ++i)
        fortress.Add();
    for (size_t i = 0; i < CitadelFortress::EnemyTypes.size(); ++i)
        enemies.Add();
    KeepFresh([this] { Refresh(); }, RaidManager::OnFortressChanged);
    WhileActive(RaidManager::OnFortressHit, [this] { ShowFortress(); });
    Every(AttackBarUpdateSeconds, [this] { MoveBars(); });
}

void CitadelSiege::Refresh()
{
    fortress[Health].Setup("fortress_health", "health");
    fortress[Offence].Setup("fortress_offence", "bow");
    const char *defences[] = {"fortress_melee_defence", "fortress_archery_defence", "fortress_magic_defence"};
    for (const auto type : CitadelFortress::EnemyTypes) {
        fortress[FirstDefence + size_t(type)].Setup(defences[size_t(type)], "defence");
        enemies[size_t(type)].Setup(type);
    }
    ShowFortress();
    ShowForecasts();
}

void CitadelSiege::ShowFortress()
{
    const auto *raid = RaidManager::Instance().Running();
    if (!raid || !raid->IsCitadel())
        return;
    const auto &state = *raid->Fortress;
    const auto &level = raid->LevelInfo;
    fortress[Health].Show(state.Health(), level.MaxFortressHealth);
    fortress[Offence].Show(state.Offence(), level.MaxFortressOffencePoints);
    for (const auto type : CitadelFortress::EnemyTypes) {
        auto &bar = fortress[FirstDefence + size_t(type)];
        if (state.DefenceHasChangedAgainst(type))
            bar.Show(state.DefenceAgainst(type), state.MaxDefenceAgainst(type));
        else
            bar.ShowUnknownValue();
    }
}

/// Shows the expected results of the next attacks.
void CitadelSiege::ShowForecasts()
{
    const auto *raid = RaidManager::Instance().Running();
    if (!raid || !raid->IsCitadel())
        return;
    const auto &state = *raid->Fortress;
    const int maxHealth = raid->LevelInfo.MaxFortressHealth;
    incoming.SetMarkup(
        Markup::Localized("enemies_about_to_attack_citadel",
                          {WithOneDecimal(ShareOf(state.CalculateTotalEnemyDamage(), maxHealth) * 100)}));
    kills.SetMarkup(Markup::Localized("fortress_offence_attack_info", {state.GetEnemiesKilledPerHit()}));
    for (auto &group : enemies) {
        group.ShowEnemyCount(state);
        group.ShowDamage(state, maxHealth);
    }
}

/// Moves the attack bars. They are empty between battles.
void CitadelSiege::MoveBars()
{
    const auto *raid = RaidManager::Instance().Running();
    if (!raid)
        return;
    const auto show = [&](Widget &bar, double since, int milliseconds) {
        bar.SetValue(raid->IsFighting() ? CycleProgress(since, milliseconds / 1000.0) : 0);
    };
    show(enemyAttack, raid->LastAttackTimeOfEnemies, raid->LevelInfo.CitadelEnemyAttackSpeedMs);
    show(citadelAttack, raid->LastAttackTimeOfFortress, raid->LevelInfo.CitadelAttackSpeedMs);
}
