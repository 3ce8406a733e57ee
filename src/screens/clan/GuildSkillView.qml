import QtQuick
import Game.clan
import Game.ui

GPressable {
    id: view
    required property GuildSkill screen

    property bool clicked: false ///< true after a click, which opens a popup in the place of the tooltip

    implicitHeight: 44
    widget: screen.tile
    Accessible.name: Theme.spoken([text, screen.level.text])
    onClicked: clicked = true
    onHoveredChanged: clicked = false

    background: Rectangle {
        radius: Theme.radius
        color: view.showHovered ? Theme.hover : Theme.raised
    }
    GFocusRing { visible: view.showFocus }
    GIcon { x: 8; anchors.verticalCenter: parent.verticalCenter; name: view.icon.name; size: 24; pigment: "honey" }
    GText { x: 38; width: view.width - x - 4; anchors.verticalCenter: parent.verticalCenter; widget: view.screen.level; font: Theme.noteBold; tone: Theme.info; fitted: true; lineHeight: 1; spoken: false }
    GHint { text: view.clicked ? "" : view.text }
}
