import QtQuick
import QtQuick.Templates as T
import Game.ui

/// A narrow scroll bar that is hidden if everything fits.
T.ScrollBar {
    id: bar

    readonly property bool isNeeded: size < 0.999 ///< ignores rounding errors
    readonly property int reservedWidth: isNeeded ? 12 : 0 ///< width that the scroll bar takes from the content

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
        color: bar.pressed ? Theme.secondaryText : bar.hovered ? Theme.inputBorder : Theme.line
    }
}
