#pragma once

#include "base/DateTime.h"
#include "ui/Screen.h"

/// What two tabs of the clan cup have in common: they show the running cup or the one before it, say how old
/// that is, and ask anew after a minute. Only the newest load counts.
class ClanCupTab : public Screen
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    WIDGET(previousCup) ///< changes to the other cup
    WIDGET(lastDataRetrievalTime)

public:
    Event<> OnFailed; ///< a load brought nothing

    explicit ClanCupTab(Screen *parent);

    /// `isQuiet` keeps a failure from the player.
    void Load(bool isQuiet = false) { StartNewest(LoadPage(isQuiet)); }
    /// Drops what was loaded.
    virtual void ResetState();

protected:
    /// Asks for one of the cups and keeps the answer. False when there is none.
    virtual Routine<bool> Fetch(bool previousCup) = 0;
    /// Shows what is kept, if anything.
    virtual void Refresh() = 0;

    bool IsViewingPreviousCup() const { return viewingPreviousCup; }

private:
    Routine<> LoadPage(bool isQuiet);
    Routine<bool> SetupPage(bool isQuiet);
    Routine<> OnPreviousCupButtonPressed();
    void Turn();
    void ShowCup();
    void ShowAge();

    bool viewingPreviousCup = false;
    bool isLoaded = false;
    DateTime previousApiCallTime; ///< never, at first
};
