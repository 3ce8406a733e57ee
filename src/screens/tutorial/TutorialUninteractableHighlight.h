#pragma once

#include <vector>

class Widget;

/// Keeps a widget visible while the tutorial darkens the game. The widget still cannot be clicked.
class TutorialUninteractableHighlight
{
public:
    explicit TutorialUninteractableHighlight(const Widget &widget) : widget(widget) {}
    TutorialUninteractableHighlight(const TutorialUninteractableHighlight &) = delete;
    ~TutorialUninteractableHighlight() { Clear(); }

    void Activate();
    void Clear();

    /// All widgets that the tutorial currently does not darken.
    static const std::vector<const Widget *> &All();

private:
    const Widget &widget;
};
