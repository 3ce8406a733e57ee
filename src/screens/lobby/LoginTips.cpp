/*
 * Picks one of the tips at random each time a sign-in begins. The subscription is held directly
 * instead of through `WhileActive`, because the view is hidden when the event arrives.
 */
#include "screens/lobby/LoginTips.h"

#include <array>

#include "base/Random.h"
#include "engine/LocalizationManager.h"

namespace
{
constexpr std::array TipKeys{"login_view_tip_1", "login_view_tip_2", "login_view_tip_3"};
}

LoginTips::LoginTips(ViewModel *parent, Event<> &onLoginBegun)
    : ViewModel(parent), logins(onLoginBegun.Subscribe([this] { Activate(); }))
{
    Deactivate();
}

void LoginTips::Activate()
{
    const auto *key = TipKeys.at(size_t(Random().Next(TipKeys.size())));
    tip.SetMarkup(LocalizationManager::GetLocalizedValue(key));
    SetActive(true);
}
