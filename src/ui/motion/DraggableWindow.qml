import QtQuick

/// Put into a panel, it lets the player drag it about.
DragHandler {
    target: parent
}
