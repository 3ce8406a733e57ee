import QtQuick

/// Use this instead of a Repeater directly in a layout. Qt 6.4 crashes if a layout is resized after one of its items was
/// destroyed and before the next redraw. So the layout is updated just before the item is destroyed.
Repeater {
    onItemRemoved: () => Qt.callLater(parent.ensurePolished) // later, because the layout still contains the item
}
