#pragma once

#include <functional>

#include "ui/widgets/BaseAnimatedButton.h"

/// A button that stays selected after a press, such as a tab, and is lit under the pointer.
class GenericHoverEdgeButton : public BaseAnimatedButton
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")
    Q_PROPERTY(bool selected READ IsSelected NOTIFY edgeChanged)
    Q_PROPERTY(bool highlighted READ IsHighlighted NOTIFY edgeChanged)

public:
    bool SelectEdgesOnClick = true;
    /// A press on the selected button deselects it.
    bool Toggleable = false;

    /// What is told of a selection: one at a time.
    void SetOnSelectAction(std::function<void(GenericHoverEdgeButton &)> action);

    void Select();
    void Deselect();
    bool IsSelected() const { return selected; }
    /// Shows its hover look; never a selected one that cannot be deselected.
    bool IsHighlighted() const { return highlighted; }

    void OnPointerClick() override { Select(); }
    void OnPointerEnter() override;
    void OnPointerExit() override;

Q_SIGNALS:
    void edgeChanged();

private:
    void Show(bool selected, bool highlighted);

    std::function<void(GenericHoverEdgeButton &)> onSelect;
    bool selected = false;
    bool highlighted = false;
};
