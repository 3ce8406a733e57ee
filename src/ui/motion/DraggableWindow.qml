import QtQuick

/// Declare this in a panel to let the player drag the panel.
DragHandler {
    target: parent
}
