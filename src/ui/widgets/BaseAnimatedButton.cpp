#include "ui/widgets/BaseAnimatedButton.h"

BaseAnimatedButton::BaseAnimatedButton()
{
    clicks = OnClick.Subscribe([this] { OnPointerClick(); });
    hovers = OnHover.Subscribe([this](bool inside) { inside ? OnPointerEnter() : OnPointerExit(); });
}
