#include "screens/raids/run/RaidBattle.h"

#include "screens/combat/AttackBar.h"
#include "state/raids/RaidManager.h"

RaidBattle::RaidBattle(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(RaidManager::OnEnemyHit, [this](size_t index, int damage) {
        if (index < enemies.Size())
            enemies[index].ShowHit(damage);
    });
    KeepFresh([this] { ShowPlayers(); }, RaidManager::OnPlayersChanged, RaidManager::OnNodeChanged);
    KeepFresh([this] { ShowEnemies(); }, RaidManager::OnEnemyHit, RaidManager::OnNodeChanged);
    Every(ManyAttackBarsUpdateSeconds, [this] { MoveBars(); });
}

void RaidBattle::ShowPlayers()
{
    if (const auto *raid = RaidManager::Instance().Running())
        players.Fill(raid->Players);
}

void RaidBattle::ShowEnemies()
{
    if (const auto *raid = RaidManager::Instance().Running())
        enemies.Fill(raid->Enemies);
}

void RaidBattle::MoveBars()
{
    const auto *raid = RaidManager::Instance().Running();
    if (!raid)
        return;
    for (auto &entry : players)
        entry.MoveBar(entry.Player()->LastAttackTime, entry.Player()->GetAttackSeconds());
    for (size_t i = 0; i < enemies.Size() && i < raid->Enemies.size(); ++i)
        enemies[i].MoveBar(raid->LastAttackTimeOfEnemies, raid->Enemies[i].AttackSeconds);
}
