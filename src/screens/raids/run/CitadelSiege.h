#pragma once

#include "data/raids/CitadelFortress.h"
#include "ui/Rows.h"

/// A type of enemies that attack the citadel: how many are left, and the damage of their next attack.
class RaidCitadelEnemy : public ViewModel
{
    VIEW_MODEL(RaidCitadelEnemy)
    WIDGET(label)
    WIDGET(enemiesLeft) ///< A bar with the number of remaining enemies.
    WIDGET(damage)

public:
    explicit RaidCitadelEnemy(ViewModel *parent) : ViewModel(parent) {}

    void Setup(RaidCitadelEnemyType type);
    void ShowEnemyCount(const CitadelFortress &fortress);
    void ShowDamage(const CitadelFortress &fortress, int maxHealth);

private:
    RaidCitadelEnemyType type = {};
};

/// A bar with a value of the fortress, such as its health.
class FortressBar : public ViewModel
{
    VIEW_MODEL(FortressBar)
    WIDGET(label)
    WIDGET(bar)

public:
    explicit FortressBar(ViewModel *parent) : ViewModel(parent) {}

    void Setup(std::string_view key, std::string_view icon);
    void Show(int value, int maximum);
    /// Shows an empty bar until the server has sent the value.
    void ShowUnknownValue();
};

/// The fortress, the enemies that attack it, and the expected results of the next attacks.
class CitadelSiege : public ViewModel
{
    VIEW_MODEL(CitadelSiege)
    ROWS(FortressBar, fortress)
    ROWS(RaidCitadelEnemy, enemies)
    WIDGET(incoming)
    WIDGET(enemyAttack)
    WIDGET(kills)
    WIDGET(citadelAttack)

public:
    explicit CitadelSiege(ViewModel *parent);

private:
    void Refresh();
    void ShowFortress();
    void ShowForecasts();
    void MoveBars();
};
