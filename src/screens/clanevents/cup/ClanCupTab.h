#pragma once

#include "base/DateTime.h"
#include "ui/ViewModel.h"

/// The base class of the clan cup's tabs that show either the current or the previous cup. Cached data is
/// loaded again after one minute. A new request cancels the previous one.
class ClanCupTab : public ViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    WIDGET(previousCup) ///< switches between the current and the previous cup
    WIDGET(lastDataRetrievalTime)

public:
    Event<> OnFailed; ///< emitted when loading has failed

    explicit ClanCupTab(ViewModel *parent);

    /// Shows the selected cup. `isQuiet` suppresses the error message if loading fails.
    void Load(bool isQuiet = false) { CancelPreviousAndStart(LoadPage(isQuiet)); }
    /// Removes the loaded data.
    virtual void ResetState();

protected:
    /// Requests the data of one cup and stores it. Returns false on failure.
    virtual Routine<bool> Fetch(bool previousCup) = 0;
    /// Shows the data that `Fetch` has stored.
    virtual void Refresh() = 0;

    bool IsViewingPreviousCup() const { return viewingPreviousCup; }

private:
    Routine<> LoadPage(bool isQuiet);
    Routine<bool> SetupPage(bool isQuiet);
    Routine<> OnPreviousCupButtonPressed();
    void SwitchCup();
    void ShowCup();
    void ShowAge();

    bool viewingPreviousCup = false;
    bool isLoaded = false;
    DateTime previousApiCallTime; ///< default value before the first request
};
