#pragma once

#include "engine/SingleRoutine.h"
#include "ui/widgets/BaseAnimatedButton.h"

/// The button of a navigation tab, with its animation: under the pointer, the button is highlighted and its
/// icon grows. It stays selected while the tab's page is open.
class NavigatonButtonAnimation : public BaseAnimatedButton
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")
    Q_PROPERTY(bool selected READ IsSelected NOTIFY colorChanged)
    Q_PROPERTY(bool highlighted READ IsHighlighted NOTIFY colorChanged)
    Q_PROPERTY(bool grown READ IsGrown NOTIFY colorChanged)

public:
    bool EndsHighlightOnPointerExit = true;

    bool IsSelected() const { return image == Image::Selected; }
    bool IsHighlighted() const { return image == Image::Hovered; }
    bool IsGrown() const { return grown; }

    void Select();
    void Deselect();
    /// Takes effect at the end of the frame. Until then, the button's appearance does not change.
    void Enable(bool resetColor);
    void Disable();

    void OnPointerClick() override;
    void OnPointerEnter() override;
    void OnPointerExit() override;

    /// Currently unused.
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
    SingleRoutine enabling;
};
