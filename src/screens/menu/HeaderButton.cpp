#include "screens/menu/HeaderButton.h"

#include "ui/motion/TweeningGlobals.h"

HeaderButton::HeaderButton(ViewModel *parent, std::string_view icon, std::string_view nameKey,
                           std::function<void()> onPress)
    : ViewModel(parent)
{
    button.SetIcon(icon);
    button.SetKeyRuntime(nameKey);
    badge.SetVisible(false);
    WhileActive(button.OnClick, std::move(onPress));
}

void HeaderButton::SetBadge(int count)
{
    constexpr int maxNumber = 9;
    badge.SetText(count > maxNumber ? std::to_string(maxNumber) + '+' : std::to_string(count));
    badge.SetVisible(count > 0);
}

void HeaderButton::SetDot(bool visible)
{
    badge.SetText("");
    badge.SetVisible(visible);
}

void HeaderButton::Pulse()
{
    Start(TweeningGlobals::ScaleUpAndDown(button, 0.25, 1.2));
}
