#pragma once

#include "ui/popups/BaseHardPopup.h"

/// A popup that is shown beside a widget, such as an item's details. All widgets share one instance. Each
/// widget has a `PopoverHandle`, which closes the popup only if no other widget has opened it since.
class ItemPopover : public BaseHardPopup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    Q_PROPERTY(QRectF targetArea MEMBER targetArea NOTIFY targetAreaChanged)

public:
    void Hide() override { Close(); }
    /// A number that changes each time that the popup is opened.
    int OpenCount() const { return openCount; }

Q_SIGNALS:
    void targetAreaChanged();

protected:
    ItemPopover();

    /// Opens the popup beside `targetArea`, the bounds of a widget in window coordinates.
    void ShowAt(QRectF targetArea);

private:
    QRectF targetArea;
    int openCount = 0;
};

/// Controls a popup that several widgets share. Closes the popup when the handle is destroyed, unless another
/// widget has opened it again.
class PopoverHandle
{
public:
    PopoverHandle() = default;
    PopoverHandle(const PopoverHandle &) = delete;
    ~PopoverHandle() { Close(); }

    /// Connects the handle with the popup. Call this each time after opening the popup.
    void Attach(ItemPopover &popup);
    /// Returns false if the popup was closed, or if another widget that shares the popup has opened it since.
    bool IsOpen() const;
    void Close();

private:
    QPointer<ItemPopover> popup;
    int openCount = 0;
};
