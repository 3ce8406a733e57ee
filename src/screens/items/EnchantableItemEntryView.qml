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
        borderColor: Theme.color(view.screen.background.color)
        borderWidth: 1
    }
    GIcon {
        anchors { right: parent.right; top: parent.top; margins: 4 }
        visible: view.screen.enchanted.visible
        name: "enchanting"
        size: 16
    }
    GHint {
        text: view.screen.name.text
        forceVisible: view.activeFocus
        drawsTooltip: false
        onShownChanged: view.screen.inspect(shown)
    }
}
