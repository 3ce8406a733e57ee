#pragma once

#include "ui/popups/BaseHardPopup.h"

/// A popup that is shown beside a widget. All callers share one instance, so the latest caller replaces the
/// others' content. Each caller has a `PopoverHandle`, which closes the popup only if that caller was the
/// last to open it.
class ItemPopover : public BaseHardPopup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    Q_PROPERTY(QRectF position MEMBER position NOTIFY positionChanged)

public:
    void Hide() override { Close(); }
    /// A number that changes each time that the popup is opened.
    int Opening() const { return opening; }

Q_SIGNALS:
    void positionChanged();

protected:
    ItemPopover();

    /// `position` is the widget beside which the popup is shown, in window coordinates.
    void ShowAt(QRectF position);

private:
    QRectF position;
    int opening = 0;
};

/// Closes the popup when its owner is destroyed, unless another caller has opened the popup since.
class PopoverHandle
{
public:
    PopoverHandle() = default;
    PopoverHandle(const PopoverHandle &) = delete;
    ~PopoverHandle() { End(); }

    /// Call it after opening the popup.
    void Begin(ItemPopover &popup);
    /// Returns false if another caller has opened the popup since.
    bool IsOpen() const;
    void End();

private:
    QPointer<ItemPopover> popup;
    int opening = 0;
};
