/*
 * Keeps one shared list of widgets to leave undarkened, without duplicates because Activate
 * removes the widget before adding it.
 */
#include "screens/tutorial/TutorialUninteractableHighlight.h"

namespace
{
std::vector<const Widget *> active;
}

void TutorialUninteractableHighlight::Activate()
{
    Clear();
    active.push_back(&widget);
}

void TutorialUninteractableHighlight::Clear()
{
    std::erase(active, &widget);
}

const std::vector<const Widget *> &TutorialUninteractableHighlight::All()
{
    return active;
}
