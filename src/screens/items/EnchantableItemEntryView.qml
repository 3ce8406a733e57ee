import QtQuick
import Game.items
import Game.ui

GSlot {
    id: view
    required property EnchantableItemEntry screen

    widget: screen.button
    Accessible.name: name.plain

    Rectangle {
        anchors.fill: parent
        visible: !view.showFocus && !view.selected
        radius: Theme.radius
        color: "transparent"
        border { width: 1; color: Theme.color(view.screen.background.color) }
    }
    GText { id: name; visible: false; widget: view.screen.name }
    GHint { text: name.plain; asked: view.activeFocus }
}
