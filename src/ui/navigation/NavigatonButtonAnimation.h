#pragma once

#include "engine/RoutineSlot.h"
#include "ui/widgets/BaseAnimatedButton.h"

/// The button of a navigation tab: it is lit and its icon grows under the pointer, and it stays marked
/// while its page is open.
class NavigatonButtonAnimation : public BaseAnimatedButton
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")
    Q_PROPERTY(bool selected READ IsSelected NOTIFY colorChanged)
    Q_PROPERTY(bool highlighted READ IsHighlighted NOTIFY colorChanged)
    Q_PROPERTY(bool grown READ IsGrown NOTIFY colorChanged)

public:
    /// False: a tab that the pointer has touched stays lit.
    bool DisableAnimationOnPointerExit = true;

    bool IsSelected() const { return image == Image::Selected; }
    bool IsHighlighted() const { return image == Image::Hovered; }
    bool IsGrown() const { return grown; }

    void Select();
    void Deselect();
    /// From the end of the frame on. Until then, and while it is disabled, nothing changes its look.
    void Enable(bool resetColor);
    void Disable();

    void OnPointerClick() override;
    void OnPointerEnter() override;
    void OnPointerExit() override;

    // Without a caller in the game.
    void SetupHover();

Q_SIGNALS:
    void colorChanged();

private:
    enum class Image { Default, Hovered, Selected };

    void Show(Image next, bool grown = false);
    Routine<> EnableAtEndOfFrame(bool resetColor);

    Image image = Image::Default;
    bool grown = false;
    bool clicked = false;
    bool disabled = false;
    RoutineSlot enabling;
};
