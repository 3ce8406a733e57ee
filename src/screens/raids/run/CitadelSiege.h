#pragma once

#include "data/raids/CitadelFortress.h"
#include "ui/Rows.h"

/// One kind of the citadel's enemies: how many are left, and what they will do.
class RaidCitadelEnemy : public Screen
{
    SCREEN(RaidCitadelEnemy)
    WIDGET(label)
    WIDGET(left) ///< as a bar with its numbers
    WIDGET(damage)

public:
    explicit RaidCitadelEnemy(Screen *parent) : Screen(parent) {}

    void Setup(RaidCitadelEnemyType type);
    void ShowEnemyCount(const CitadelFortress &fortress);
    void ShowDamage(const CitadelFortress &fortress, int maxHealth);

private:
    RaidCitadelEnemyType type = {};
};

/// A bar of the fortress, with its name.
class FortressBar : public Screen
{
    SCREEN(FortressBar)
    WIDGET(label)
    WIDGET(bar)

public:
    explicit FortressBar(Screen *parent) : Screen(parent) {}

    void Setup(std::string_view key, std::string_view icon);
    void Show(int value, int maximum);
    /// Nothing has come in yet.
    void ShowNothing();
};

/// The fortress, those who besiege it, and what their next blows will do.
class CitadelSiege : public Screen
{
    SCREEN(CitadelSiege)
    ROWS(FortressBar, fortress)
    ROWS(RaidCitadelEnemy, enemies)
    WIDGET(incoming)
    WIDGET(enemyAttack)
    WIDGET(kills)
    WIDGET(citadelAttack)

public:
    explicit CitadelSiege(Screen *parent);

private:
    void Refresh();
    void ShowFortress();
    void ShowForecasts();
    void MoveBars();
};
