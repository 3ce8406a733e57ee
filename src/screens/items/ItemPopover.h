#pragma once

#include "ui/popups/BaseHardPopup.h"

/// A popup that is shown beside a widget, such as an item's details. All widgets share one instance. Each
/// widget has a `PopoverHandle`, which closes the popup only if no other widget has opened it since.
class ItemPopover : public BaseHardPopup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    Q_PROPERTY(QRectF position MEMBER position NOTIFY positionChanged)

public:
    void Hide() override { Close(); }
    /// A number that changes each time that the popup is opened.
    int OpenCount() const { return openCount; }

Q_SIGNALS:
    void positionChanged();

protected:
    ItemPopover();

    /// `position` is the widget beside which the popup is shown, in window coordinates.
    void ShowAt(QRectF position);

private:
    QRectF position;
    int openCount = 0;
};

/// Closes a popup when the handle is destroyed, unless another widget has opened the popup since.
class PopoverHandle
{
public:
    PopoverHandle() = default;
    PopoverHandle(const PopoverHandle &) = delete;
    ~PopoverHandle() { End(); }

    /// Must be called after the popup was opened.
    void Begin(ItemPopover &popup);
    /// Returns false if another widget has opened the popup since.
    bool IsOpen() const;
    void End();

private:
    QPointer<ItemPopover> popup;
    int openCount = 0;
};
