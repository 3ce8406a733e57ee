#pragma once

#include "state/clanevents/MinigameManager.h"
#include "ui/ViewModel.h"

/// A row for a participant in a clan event. Derived classes set the texts for each type of event.
class ClanEventPlayer : public ViewModel
{
    VIEW_MODEL(ClanEventPlayer)
    WIDGET(nameRow) ///< shows the player's name; the row moves briefly when the player attacks
    WIDGET(power)
    WIDGET(progress)
    WIDGET(statistics)
    WIDGET(attack)
    WIDGET(info) ///< opens the player's profile; only in combat events

public:
    explicit ClanEventPlayer(ViewModel *parent);

    void Setup(const std::string &username);

protected:
    virtual void ShowTexts(const ClanEventParticipant &participant) = 0;
    /// Updates statistics that change over time. Only combat events have them.
    virtual void ShowStatistics(const ClanEventParticipant &) {}

    static double SecondsSinceStart();
    static double CalculateDamagePerSecond(const ClanEventParticipant &participant);
    void ShowMaxHit(const ClanEventParticipant &participant);

private:
    void Refresh();
    void MoveBar();
    void RefreshStatistics();
    Routine<> DoAttackAnimation();
    void OnInfoButtonPressed() const;

    std::string username;
    double attackedAt = 0;
};
