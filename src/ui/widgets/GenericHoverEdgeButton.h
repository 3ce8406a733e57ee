#pragma once

#include <functional>

#include "ui/widgets/BaseAnimatedButton.h"

/// A button that stays selected after a click, like a tab. Its edge or colour changes while it is selected or
/// under the pointer.
class GenericHoverEdgeButton : public BaseAnimatedButton
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")
    Q_PROPERTY(bool selected READ IsSelected NOTIFY appearanceChanged)
    Q_PROPERTY(bool highlighted READ IsHighlighted NOTIFY appearanceChanged)

public:
    bool SelectOnClick = true;
    /// If true, a click on the selected button deselects it.
    bool Toggleable = false;

    /// Sets the action that runs when the button is selected. Its argument is this button.
    void SetOnSelectAction(std::function<void(GenericHoverEdgeButton &)> action);

    void Select();
    void Deselect();
    bool IsSelected() const { return selected; }
    /// Whether the button is displayed as hovered.
    bool IsHighlighted() const { return highlighted; }

    void OnPointerClick() override { Select(); }
    void OnPointerEnter() override;
    void OnPointerExit() override;

Q_SIGNALS:
    void appearanceChanged();

private:
    void Show(bool selected, bool highlighted);

    std::function<void(GenericHoverEdgeButton &)> onSelect;
    bool selected = false;
    bool highlighted = false;
};
