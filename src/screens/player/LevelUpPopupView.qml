import QtQuick
import Game.player
import Game.ui

Item {
    id: view
    required property LevelUpPopup screen

    property real inSight: screen.panel.value
    Behavior on inSight { NumberAnimation { duration: view.screen.panel.seconds * 1000; easing.type: Easing.OutCubic } }

    Component.onCompleted: screen.window.drawnBy(holder)

    Item {
        id: holder
        x: Math.round((view.width - width) / 2) - 60 // clear of the health in the header
        y: Math.round((height + 2 * Theme.gap) * view.inSight) - height - Theme.gap
        width: 400
        height: 68

        GPressable {
            anchors.fill: parent
            widget: view.screen.panel
            focusPolicy: Qt.NoFocus
            Accessible.role: Accessible.AlertMessage
            Accessible.name: words.Accessible.name

            background: GPlank {
                face: Theme.lit
                lip: Theme.litLip
                edge: Theme.lamp
                edgeWidth: 2
                radius: Theme.panelRadius
                shadow: "glow"
            }

            GIcon { x: 14; y: 9; widget: view.screen.icon; size: 48; pigment: "honey" }
            GText {
                id: words
                anchors { fill: parent; leftMargin: 76; rightMargin: 16; topMargin: 6; bottomMargin: 6 }
                verticalAlignment: Text.AlignVCenter
                widget: view.screen.text
                font: Theme.body
                fitted: true
            }
        }
    }
}
