import QtQuick
import Game.combat
import Game.ui

GPressable {
    id: button
    required property EmojiSelectable viewModel

    widget: viewModel.button
    implicitWidth: 48
    implicitHeight: 48
    background: Rectangle { radius: Theme.radius; color: button.showHovered ? Theme.hover : "transparent" }
    contentItem: Item {
        GIcon { anchors.centerIn: parent; name: button.icon.name; size: 38 }
    }

    GFocusRing { visible: button.showFocus }
    GHint { text: button.text }
}
