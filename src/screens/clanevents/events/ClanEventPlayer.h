#pragma once

#include "state/clanevents/MinigameManager.h"
#include "ui/Screen.h"

/// Somebody who takes part in the clan's event. The kinds of event differ in what they say of him.
class ClanEventPlayer : public Screen
{
    SCREEN(ClanEventPlayer)
    WIDGET(row) ///< his name; it gives a nudge when he strikes
    WIDGET(power)
    WIDGET(progress)
    WIDGET(statistics)
    WIDGET(attack)
    WIDGET(info) ///< opens his profile; in a fight

public:
    explicit ClanEventPlayer(Screen *parent);

    void Setup(const std::string &username);

protected:
    virtual void ShowTexts(const ClanEventParticipant &participant) = 0;
    /// Of a fight. They change with the time.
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
