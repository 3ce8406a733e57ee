import QtQuick
import Game.ui

/// Two buttons of equal width at the bottom of a popup: cancel or back on the left, the action on the right.
Item {
    id: actions

    readonly property alias back: back
    readonly property alias action: action
    readonly property int spacing: 12

    implicitWidth: 2 * Math.max(back.implicitWidth, action.implicitWidth) + spacing
    implicitHeight: 44

    GButton { id: back; width: (actions.width - actions.spacing) / 2; height: actions.height }
    GButton { id: action; x: actions.width - width; width: back.width; height: actions.height; kind: "main" }
}
