import QtQuick
import Game.clan
import Game.ui

GPressable {
    id: view
    required property GuildSkill viewModel

    /// True after a click, to hide the tooltip while the popup with the experience is open.
    property bool clicked: false

    implicitHeight: 44
    widget: viewModel.tile
    Accessible.name: Theme.accessibleName([text, viewModel.level.text])
    onClicked: clicked = true
    onHoveredChanged: clicked = false

    background: Rectangle {
        radius: Theme.radius
        color: view.showHovered ? Theme.hover : Theme.raised
    }
    GFocusRing { visible: view.showFocus }
    GIcon { x: 8; anchors.verticalCenter: parent.verticalCenter; name: view.icon.name; size: 24; iconPalette: "honey" }
    GText { x: 38; width: view.width - x - 4; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.level; font: Theme.noteBold; textColor: Theme.info; shrinkToFit: true; lineHeight: 1; readAloud: false }
    GHint { text: view.clicked ? "" : view.text }
}
