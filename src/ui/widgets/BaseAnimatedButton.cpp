#include "ui/widgets/BaseAnimatedButton.h"

BaseAnimatedButton::BaseAnimatedButton()
{
    clicks = OnClick.Subscribe([this] { OnPointerClick(); });
    hovers = OnHover.Subscribe([this](bool isInside) { isInside ? OnPointerEnter() : OnPointerExit(); });
}
