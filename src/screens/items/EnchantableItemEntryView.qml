import QtQuick
import Game.items
import Game.ui

GSlot {
    id: view
    required property EnchantableItemEntry screen

    widget: screen.button
    Accessible.name: screen.name.text

    GBox {
        anchors.fill: parent
        visible: !view.showFocus && !view.selected
        radius: Theme.radius
        edge: Theme.color(view.screen.background.color)
        edgeWidth: 1
    }
    GIcon {
        anchors { right: parent.right; top: parent.top; margins: 4 }
        visible: view.screen.enchanted.visible
        name: "enchanting"
        size: 16
    }
    GHint {
        text: view.screen.name.text
        asked: view.activeFocus
        drawn: false
        onShownChanged: view.screen.inspect(shown)
    }
}
