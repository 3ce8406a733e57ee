#pragma once

#include "ui/popups/BaseHardPopup.h"

/// A popup that stands beside a thing and tells of it. Many share the one there is: whoever opens it takes it
/// over, and keeps a `PopoverHandle`, which closes no opening but its own.
class ItemPopover : public BaseHardPopup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    Q_PROPERTY(QRectF position MEMBER position NOTIFY positionChanged)

public:
    void Hide() override { Close(); }
    /// Another number each time that it is opened.
    int Opening() const { return opening; }

Q_SIGNALS:
    void positionChanged();

protected:
    ItemPopover();

    /// The position is that of the thing in the window.
    void ShowAt(QRectF position);

private:
    QRectF position;
    int opening = 0;
};

/// What somebody has opened beside a thing. It ends with him.
class PopoverHandle
{
public:
    PopoverHandle() = default;
    PopoverHandle(const PopoverHandle &) = delete;
    ~PopoverHandle() { End(); }

    /// Call it when the popup has been opened.
    void Begin(ItemPopover &popup);
    /// Not while somebody else has the popup.
    bool IsOpen() const;
    void End();

private:
    QPointer<ItemPopover> popup;
    int opening = 0;
};
