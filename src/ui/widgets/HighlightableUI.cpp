#include "ui/widgets/HighlightableUI.h"

#include "engine/Clock.h"

void HighlightableUI::Activate()
{
    activation.Start(HighlightSoon());
}

void HighlightableUI::Deactivate()
{
    activation.Stop();
    SetHighlighted(false);
}

Routine<> HighlightableUI::HighlightSoon()
{
    co_await Clock::EndOfFrame();
    SetHighlighted(true);
}

void HighlightableUI::SetHighlighted(bool highlighted)
{
    if (std::exchange(this->highlighted, highlighted) != highlighted)
        Q_EMIT highlightedChanged();
}
