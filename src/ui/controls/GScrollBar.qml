import QtQuick
import QtQuick.Templates as T
import Game.ui

/// A narrow scroll bar that is there only when there is something to scroll.
T.ScrollBar {
    id: bar

    readonly property bool isNeeded: size < 0.999 ///< part of a unit is nothing to scroll
    readonly property int room: isNeeded ? 12 : 0 ///< that it takes from what scrolls

    policy: T.ScrollBar.AsNeeded
    visible: isNeeded
    implicitWidth: 10
    implicitHeight: 10
    padding: 2
    minimumSize: 0.08

    contentItem: Rectangle {
        implicitWidth: 6
        implicitHeight: 6
        radius: 3
        color: bar.pressed ? Theme.soft : bar.hovered ? Theme.control : Theme.line
    }
}
