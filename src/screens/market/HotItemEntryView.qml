import QtQuick
import Game.market
import Game.ui

GPressable {
    id: tile
    required property HotItemEntry viewModel

    widget: viewModel.item
    visible: true // An empty entry keeps its space in the layout.
    enabled: viewModel.item.visible
    implicitHeight: 104
    Accessible.name: Theme.accessibleName([text, Theme.plainText(viewModel.volume.text)])

    background: GSurface {
        fillColor: !tile.enabled ? Theme.disabledFill : tile.showHovered ? Theme.hover : Theme.raised
        borderColor: tile.enabled ? Theme.line : Theme.disabledLine
        borderWidth: 1
        radius: Theme.tileRadius
        undersideHeight: tile.enabled && !tile.showPressed ? Theme.undersideHeight : 0
        pressDepth: tile.enabled && tile.showPressed ? 2 : 0
        gloss: tile.enabled
    }
    GFocusRing { visible: tile.showFocus; cornerRadius: Theme.tileRadius }

    RadialLoadingAnimation { anchors.centerIn: parent; size: 32; visible: tile.viewModel.loading.visible }
    Column {
        x: 6
        y: 8
        width: parent.width - 12
        visible: tile.enabled

        GIcon { anchors.horizontalCenter: parent.horizontalCenter; widget: tile.viewModel.item; size: 34; color: "transparent" }
        GText {
            width: parent.width
            height: 38
            text: tile.text
            font: Theme.noteBold
            shrinkToFit: true
            lineHeight: 1
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
            readAloud: false
        }
        GText {
            width: parent.width
            widget: tile.viewModel.volume
            font: Theme.note
            textColor: Theme.muted
            horizontalAlignment: Text.AlignHCenter
            readAloud: false
        }
    }
}
