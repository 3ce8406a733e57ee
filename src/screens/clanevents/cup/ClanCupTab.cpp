/*
 * Provides the loading, the request cooldown and the switch between the current and the previous
 * cup for tabs that implement `Fetch` and `Refresh`. `SetupPage` fetches if needed and then
 * redraws. `LoadPage` reports a failure through `OnFailed`, while the cup button returns to the
 * cup shown before.
 */
#include "screens/clanevents/cup/ClanCupTab.h"

#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "ui/popups/Popups.h"

using namespace LocalizationManager;

namespace
{
constexpr std::chrono::seconds ApiCallCooldown(60);
}

ClanCupTab::ClanCupTab(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(previousCup.OnClick, [this] { CancelPreviousAndStart(OnPreviousCupButtonPressed()); });
    KeepFresh([this] { ShowCup(); });
    Every(1, [this] { ShowAge(); });
}

void ClanCupTab::ResetState()
{
    isLoaded = false;
    previousApiCallTime = {};
}

Routine<> ClanCupTab::LoadPage(bool isQuiet)
{
    if (!co_await SetupPage(isQuiet))
        OnFailed();
}

Routine<bool> ClanCupTab::SetupPage(bool isQuiet)
{
    // Loaded data is reused for 59 seconds, for example, and requested again from 60 on. A failed
    // load can be repeated at once.
    if (isLoaded && GameTime::Now() - previousApiCallTime < ApiCallCooldown)
        co_return true;
    Popups::ShowLoading();
    isLoaded = co_await Fetch(viewingPreviousCup);
    previousApiCallTime = GameTime::Now();
    ShowAge();
    ShowCup();
    if (!isLoaded && !isQuiet)
        Popups::ShowError("clan_cup_standings_api_fail");
    co_return isLoaded;
}

/// Switches between the current and the previous cup. Switches back if loading fails.
Routine<> ClanCupTab::OnPreviousCupButtonPressed()
{
    SwitchCup();
    if (co_await SetupPage(false))
        co_return;
    Log::Error("Failed to load the other clan cup. Reverting.");
    // Switching also resets the page, so the cooldown can't block the next load.
    SwitchCup();
    // Quiet, because the first attempt has already shown the error.
    co_await SetupPage(true);
}

void ClanCupTab::SwitchCup()
{
    // The pages override this to drop their records too, so `ShowCup` can't draw the old cup under
    // the new label.
    ResetState();
    viewingPreviousCup = !viewingPreviousCup;
    ShowCup();
}

void ClanCupTab::ShowCup()
{
    previousCup.SetText(GetLocalizedValue(viewingPreviousCup ? "view_current_cup" : "view_previous_cup"));
    Refresh();
}

void ClanCupTab::ShowAge()
{
    const auto now = GameTime::Now();
    // A default `DateTime` means that nothing has been requested since the last reset.
    lastDataRetrievalTime.SetVisible(previousApiCallTime != DateTime());
    lastDataRetrievalTime.SetText(GetLocalizedValue(
        "last_data_retrieval_time", GetLocalizedTimerWithTwoValues(previousApiCallTime, now)));
}
