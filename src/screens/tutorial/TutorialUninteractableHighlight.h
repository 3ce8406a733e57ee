#pragma once

#include <vector>

class Widget;

/// Keeps something in sight while the tutorial darkens the game. It still takes no press. Whoever has the
/// widget holds one of these beside it.
class TutorialUninteractableHighlight
{
public:
    explicit TutorialUninteractableHighlight(const Widget &widget) : widget(widget) {}
    TutorialUninteractableHighlight(const TutorialUninteractableHighlight &) = delete;
    ~TutorialUninteractableHighlight() { Clear(); }

    void Activate();
    void Clear();

    /// What is kept in sight now.
    static const std::vector<const Widget *> &All();

private:
    const Widget &widget;
};
