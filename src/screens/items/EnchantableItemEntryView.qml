import QtQuick
import Game.items
import Game.ui

GSlot {
    id: view
    required property EnchantableItemEntry viewModel

    widget: viewModel.button
    Accessible.name: viewModel.name.text

    GBox {
        anchors.fill: parent
        visible: !view.showFocus && !view.selected
        radius: Theme.radius
        borderColor: Theme.color(view.viewModel.background.color)
        borderWidth: 1
    }
    GIcon {
        anchors { right: parent.right; top: parent.top; margins: 4 }
        visible: view.viewModel.enchanted.visible
        name: "enchanting"
        size: 16
    }
    GHint {
        text: view.viewModel.name.text
        forceVisible: view.activeFocus
        drawsTooltip: false
        onShownChanged: view.viewModel.inspect(shown)
    }
}
