import QtQuick
import Game.player
import Game.ui

GBanner {
    id: view
    required property LevelUpPopup screen

    popup: screen
    panel: screen.panel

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
